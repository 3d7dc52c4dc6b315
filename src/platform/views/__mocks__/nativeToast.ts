export const showNativeToast = jest.fn();
