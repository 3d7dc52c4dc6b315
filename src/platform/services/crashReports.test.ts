import type * as CrashReports from './crashReports';

const {reportError} = jest.requireActual<typeof CrashReports>('./crashReports');

test('a report holds the error and nothing that hangs on it, and is sent once', () => {
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  const error = Object.assign(new Error('No row'), {request: {Password: 'secret1'}});

  reportError(error);
  reportError(error);
  reportError({Token: 'secret2'});

  expect(send).toHaveBeenCalledTimes(2);
  expect(send.mock.calls[0]).toMatchObject([
    'https://config.test/crash-reports',
    {body: expect.stringContaining('No row') as string},
  ]);
  expect(JSON.stringify(send.mock.calls)).not.toContain('secret');
});
