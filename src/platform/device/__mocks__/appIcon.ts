export const SwitchIconManager = {changeAppIcon: jest.fn(() => Promise.resolve(true))};
