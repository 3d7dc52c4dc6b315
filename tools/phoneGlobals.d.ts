// What the phones' engine and Expo supply beyond React Native's own types.
declare function atob(text: string): string;
declare function btoa(text: string): string;

/** The library file that declares it also promises formats of `Intl` that phones lack. */
interface String {
  matchAll(pattern: RegExp): IterableIterator<RegExpExecArray>;
}

declare class TextEncoder {
  encode(text?: string): Uint8Array<ArrayBuffer>;
}

declare class TextDecoder {
  constructor(label?: string, options?: {fatal?: boolean; ignoreBOM?: boolean});
  decode(bytes?: ArrayBuffer | ArrayBufferView): string;
}

/** `platform/globals.ts` supplies the random numbers, and nothing more. */
interface Crypto {
  getRandomValues<Bytes extends Uint8Array>(bytes: Bytes): Bytes;
}
// eslint-disable-next-line no-var -- a constant would be no property of globalThis
declare var crypto: Crypto;

interface Performance {
  now(): number;
}
// eslint-disable-next-line no-var -- as above
declare var performance: Performance;
