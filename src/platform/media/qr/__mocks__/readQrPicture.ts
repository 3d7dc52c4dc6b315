export const QRreader = jest.fn(async (_uri: string) => '');
