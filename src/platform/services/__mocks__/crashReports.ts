export const startCrashReports = jest.fn();
export const reportError = jest.fn();
