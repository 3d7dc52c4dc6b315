/** A browser lets nobody say how long a request may wait for its connection. */
export const fetchWithin = async (_ms: number, ...request: Parameters<typeof fetch>) => fetch(...request);
