/** Each of the platform's servers is a path prefix here, so that a request sent to the wrong one shows. */
export const BASE_PREFIXES = {
  API_HOST: '',
  APIUrl: '/api/main',
  ConfigApi: '/api/config',
  OtpApi: '/api/otp',
  AngPaoApi: '/api/angpao',
  WalletApi: '/api/wallet',
  SourceApi: '/api/source',
  ChatApi: '/api/chat',
  TransactionApi: '/api/transaction',
  OrderUrl: '/api/order',
  GameAPIUrl: '/api/game',
  ImgUrl: '/api/images',
  AccountApi: '/api/account',
} as const;

export type Base = keyof typeof BASE_PREFIXES;
type ConfiguredBase = Exclude<Base, 'API_HOST'>;

const CONFIGURED = Object.keys(BASE_PREFIXES).filter((base): base is ConfiguredBase => base !== 'API_HOST');

/** The base addresses as the configuration names them. */
export function baseAddresses(origin: string) {
  const entries = CONFIGURED.map((base) => [base, origin + BASE_PREFIXES[base]]);
  return Object.fromEntries(entries) as Record<ConfiguredBase, string>;
}

export function splitPath(pathname: string): {base: Base; path: string} {
  const base = CONFIGURED.find((each) => pathname.startsWith(`${BASE_PREFIXES[each]}/`)) ?? 'API_HOST';
  return {base, path: pathname.slice(BASE_PREFIXES[base].length)};
}
