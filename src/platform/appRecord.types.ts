export const BRAND_KEYS = ['kestov', 'halvex', 'hvxth', 'dormek', 'pelvar', 'sotrel', 'yexa'] as const;
export type BrandKey = (typeof BRAND_KEYS)[number];

/** The brand that this build is. */
export type AppRecord = {
  name: BrandKey;
  displayName: string;
  /** The name that users see. */
  subName: string;
  version: string;
};

/** What differs between installations of the platform. `app.config.ts` fills it when the app is built. */
export type Settings = {
  /** The configuration host, without a final "/". In the browser it is the page's own host unless one is set. */
  apiHost: string;
  cipherKey: string;
  cipherIv: string;
  /** Empty: this build takes no hot updates. */
  deploymentKey: {android: string; ios: string};
  /** An address, or a path on `apiHost`. Empty: nothing is reported. */
  crashReportUrl: string;
  crashReportKey: string;
  /** @unused What a fast credit top-up sends in place of the member's PIN. Empty: the member is asked for his own. */
  fastTopUpPin: string;
  /** @unused Stands in for the one-time code when the PIN is changed by way of the old one. */
  pinChangeCode: string;
};
