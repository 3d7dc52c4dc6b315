import {device} from './device';

/** For `HttpClientPackage`, which takes it off, and answers by it where that time had passed. */
const SEND_BEFORE = 'SendBefore';

type Sent = RequestInit & {headers: Record<string, string>};

/**
 * `fetch` for what may go out only within so many milliseconds. Gives nothing if it surely has not: Android may freeze the
 * app while a request still waits for its connection, and its client would send it hours later.
 */
export async function fetchWithin(ms: number, address: string, request: Sent): Promise<Response | undefined> {
  if (device.os === 'ios' || ms === Infinity) return fetch(address, request);
  const headers = {...request.headers, [SEND_BEFORE]: String(Math.floor(Date.now() + ms))};
  const response = await fetch(address, {...request, headers});
  return response.headers.has(SEND_BEFORE) ? undefined : response;
}
