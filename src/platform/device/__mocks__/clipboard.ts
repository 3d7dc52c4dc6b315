let held = '';

export const clipboard = {
  write: jest.fn(async (text: string) => {
    held = text;
    return true;
  }),
  read: jest.fn(async () => held),
};
