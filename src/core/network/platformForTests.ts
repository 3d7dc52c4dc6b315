import {decrypt, encrypt} from '../../../simulator/cipher';

/** A result code with its data, or a connection that breaks. */
export type Reply = {Status: string; data?: unknown} | 'offline';

export const ok = (data?: unknown): Reply => ({Status: 'S100', data});

/** Answers the app's requests from `replies`, by the end of their address, and notes them. */
export function pretendPlatform(replies: Record<string, Reply>) {
  const requests: {address: string; token?: string; body: unknown}[] = [];
  globalThis.fetch = jest.fn(
    async (address: string, {body, headers}: {body?: string | FormData; headers: Record<string, string>}) => {
      requests.push({
        address,
        token: headers.Authorization,
        body: typeof body === 'string' ? JSON.parse(decrypt(body)) : body,
      });
      const reply = Object.entries(replies).find(([path]) => address.endsWith(path))?.[1] ?? 'offline';
      if (reply === 'offline') throw new Error('No connection');
      const Data = reply.data === undefined ? undefined : encrypt(JSON.stringify(reply.data));
      return new Response(JSON.stringify({Status: reply.Status, Data}));
    },
  ) as typeof fetch;
  return {replies, requests};
}

/** Keeps the next answer to a path, as it is by then, until the result is called. */
export function holdNext(path: string) {
  const answer = globalThis.fetch;
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  globalThis.fetch = async (address, request) => {
    const reply = await answer(address, request);
    if (typeof address !== 'string' || !address.endsWith(path)) return reply;
    globalThis.fetch = answer;
    await released;
    return reply;
  };
  return release;
}
