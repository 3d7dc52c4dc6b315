export const ANY_ORIGIN = '*';

/** `address` is as a web engine reports it: an origin, or a whole address in its normal form. */
export const isOfOrigin = (address: string, origin: string | undefined) =>
  origin === ANY_ORIGIN || (Boolean(origin) && (address === origin || address.startsWith(`${origin}/`)));

/**
 * The script that hands a message to the page of a phone's web view. The page may change while the script is on its
 * way, so the origin is tested in there. Pages expect the event on the document on Android, and on the window on iOS.
 */
export const deliveryScript = (data: string, origin: string, target: 'document' | 'window') =>
  (origin === ANY_ORIGIN ? '' : `if (location.origin === ${JSON.stringify(origin)}) `) +
  `${target}.dispatchEvent(new MessageEvent('message', ${JSON.stringify({data})})); true;`;
