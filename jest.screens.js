jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// Phones run Hermes, which lacks what Node has. Without these lines a test passes here and the phone stops at start.
delete globalThis.crypto;
delete Intl.PluralRules;
require('./src/platform/globals');
