import type * as CrashReports from './crashReports';

const {reportError} = jest.requireActual<typeof CrashReports>('./crashReports');

test('a report holds the error, where it comes from and nothing that hangs on it, and is sent once', async () => {
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const error = Object.assign(new Error('No row'), {request: {Password: 'secret1'}});

  reportError(error);
  reportError(error);
  reportError({Token: 'secret2'});
  await new Promise(setImmediate);

  expect(send).toHaveBeenCalledTimes(2);
  expect(send.mock.calls[0]).toMatchObject([
    'https://config.test/crash-reports',
    {body: expect.stringMatching(/"version":.*"system":"android .*No row/) as string},
  ]);
  expect(JSON.stringify(send.mock.calls)).not.toContain('secret');
});
