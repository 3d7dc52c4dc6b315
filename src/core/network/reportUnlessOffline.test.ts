import {reportError} from '@/platform/services/crashReports';
import {reportUnlessOffline} from './reportUnlessOffline';

test.each([
  ['java.net.UnknownHostException: Unable to resolve host "packs.test": No address associated with hostname', 0],
  ['java.net.ConnectException: Failed to connect to packs.test/10.0.0.1:443', 0],
  ['javax.net.ssl.SSLException: Read error: I/O error during system call, Software caused connection abort', 0],
  ['java.net.SocketTimeoutException: timeout', 0],
  ['Received 1024 bytes, expected 4096', 0],
  ['Unable to download a file: The Internet connection appears to be offline.', 0],
  ['Unable to download a file: The network connection was lost.', 0],
  ['TypeError: Failed to fetch', 0],
  ['AbortError: signal is aborted without reason', 0],
  [
    'java.net.UnknownServiceException: CLEARTEXT communication to packs.test not permitted by network security policy',
    1,
  ],
  ['Unable to download a file: response has status: 404', 1],
  ['java.io.IOException: write failed: ENOSPC (No space left on device)', 1],
  ['The update contents failed the data integrity check.', 1],
])('"%s" is reported %d times', (message, times) => {
  jest.mocked(reportError).mockClear();
  reportUnlessOffline(new Error(message));
  expect(reportError).toHaveBeenCalledTimes(times);
});
