import type {BrandKey} from './src/platform/appRecord.types';

/** Every value that holds this word stands in for one that the brand's owner must give. A release build refuses it. */
export const PLACEHOLDER = 'placeholder';

type Brand = {
  /** The app's name on the phone and in its version line. */
  subName: string;
  /** Android's package name and iOS's bundle identifier. */
  bundleId: string;
  /** Links with this scheme open the app. */
  scheme: string;
  /** The configuration host of a release. */
  host: string;
};

const placeholders = (key: BrandKey, subName: string): Brand => ({
  subName,
  bundleId: `com.${PLACEHOLDER}.${key}`,
  scheme: `${PLACEHOLDER}-${key}`,
  host: `https://${key}.${PLACEHOLDER}.invalid`,
});

export const BRANDS: Record<BrandKey, Brand> = {
  kestov: placeholders('kestov', 'Kestov'),
  halvex: placeholders('halvex', 'Halvex'),
  hvxth: placeholders('hvxth', 'Halvex TH'),
  dormek: placeholders('dormek', 'Dormek'),
  pelvar: placeholders('pelvar', 'Pelvar'),
  sotrel: placeholders('sotrel', 'Sotrel'),
  yexa: placeholders('yexa', 'Yexa'),
};
