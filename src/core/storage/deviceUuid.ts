/** A random GUID in lower case, with its dashes. Made by hand: pages over plain http have no `crypto.randomUUID`. */
export function newGuid() {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

/** The only maker of device ids: the server's device list compares them exactly, letter case included. */
export const newDeviceUuid = () => newGuid().replace(/-/g, '').toUpperCase();
