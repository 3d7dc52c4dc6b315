import {BASE_ADDRESS_NAMES, type BaseAddresses} from '@/core/store/serverConfig';
import {settings} from '@/platform/appRecord';

const ORIGIN = /^https?:\/\/[^/?#\s]+(?=[/?#]|$)/i;
const DEFAULT_PORT = /^(http:.*):80$|^(https:.*):443$/;

/** Whatever stands before the path counts, so that "https://ours.example@theirs.example" is not taken for ours. */
export const originOf = (url: string | null | undefined) =>
  url?.match(ORIGIN)?.[0].toLowerCase().replace(DEFAULT_PORT, '$1$2');

/** True for a whole http or https address. */
export const isWebAddress = (url: string | null | undefined): boolean => originOf(url) !== undefined;

/** Whether the address lies on one of the platform's own servers. `config` is the app slice. */
export function isPlatformAddress(url: string, config: Partial<BaseAddresses>): boolean {
  const origin = originOf(url);
  const bases = [settings.apiHost, ...BASE_ADDRESS_NAMES.map((name) => config[name])];
  return origin !== undefined && bases.some((base) => originOf(base) === origin);
}

/** Puts exactly one "/" between the two. */
export const joinAddress = (base: string | null | undefined, path: string): string =>
  `${(base ?? '').replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
