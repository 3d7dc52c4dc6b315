jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// Phones run Hermes, which lacks what Node has. Without these lines a test passes here and the phone stops at start.
delete globalThis.crypto;
delete Intl.PluralRules;
require('./src/platform/globals');

// Nothing is laid out here, and a list without a size draws no rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const measuring = (height) => () => ({x: 0, y: 0, width: 390, height});
  return {
    __esModule: true,
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: measuring(844),
    measureFirstChildLayout: measuring(0),
    measureItemLayout: measuring(55),
  };
});
