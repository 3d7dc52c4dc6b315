import {IMAGES} from '@/core/look/images';
import {appRecord, type BrandKey} from '@/platform/appRecord';
import {ALTERNATE_ICONS} from '@/platform/device/appIcon.types';

/** The same in every language. */
export const APP_ICON_TITLE = 'App icon';

type AppIcon = {
  icon: number;
  /** Empty for a brand's own icon. */
  iconName: string;
  appName: string;
  appName_zh: string;
};

const brandIcon = (icon: number, appName: string): AppIcon => ({icon, iconName: '', appName, appName_zh: appName});

const everydayIcon = (iconName: string, icon: number, appName: string, appName_zh = appName) => ({
  [iconName]: {icon, iconName, appName, appName_zh},
});

const BRAND_ICONS: Record<BrandKey, AppIcon> = {
  halvex: brandIcon(IMAGES.ic_launcher, 'Halvex'),
  hvxth: brandIcon(IMAGES.ic_halvexth, 'HalvexTH'),
  kestov: brandIcon(IMAGES.ic_launch, 'Kestov'),
  dormek: brandIcon(IMAGES.ic_dormek, 'Dormek'),
  sotrel: brandIcon(IMAGES.ic_sotrel, 'Tessel'),
  pelvar: brandIcon(IMAGES.ic_pelvar, 'Pelvar'),
  yexa: brandIcon(IMAGES.ic_yexa, 'Yexa'),
};

const APP_ICON_TABLE: Partial<Record<string, AppIcon>> = {
  ...BRAND_ICONS,
  ...everydayIcon('icon1', IMAGES.ic_caculator, 'Calculator', '计算机'),
  ...everydayIcon('icon2', IMAGES.ic_video, 'Video'),
  ...everydayIcon('icon3', IMAGES.ic_social, 'Social'),
  ...everydayIcon('icon4', IMAGES.ic_translate, 'Translate', '翻译'),
  ...everydayIcon('icon5', IMAGES.ic_clock, 'Clock', '时钟'),
  ...everydayIcon('icon6', IMAGES.ic_browser, 'Browser'),
  ...everydayIcon('icon7', IMAGES.ic_store, 'Store', '商店'),
  ...everydayIcon('icon8', IMAGES.ic_calendar, 'Calendar', '日历'),
  ...everydayIcon('icon9', IMAGES.ic_ride, 'Ride'),
  ...everydayIcon('icon10', IMAGES.ic_camera, 'Camera', '相机'),
};

/** The icons on offer: the brand's own, then those that look like everyday apps. */
export const AppIconsSorts: readonly string[] = [appRecord.name, ...ALTERNATE_ICONS.map(({android}) => android)];

const getIconForKey = (key: string) => APP_ICON_TABLE[key];

export const getIconImgForKey = (key: string) => getIconForKey(key)?.icon;

export const getIconNameForKey = (key: string, language = 'en') =>
  getIconForKey(key)?.[language === 'zh' ? 'appName_zh' : 'appName'] ?? '';

export const getIndexForSelect = (key: string) => Math.max(0, AppIconsSorts.indexOf(key));

// The empty text stands for the brand's own icon.

export const getIosKeyForIconKey = (key: string) => ALTERNATE_ICONS.find(({android}) => android === key)?.ios ?? '';

export const getAndroidKeyForIconKey = (key: string) => getIconForKey(key)?.iconName ?? '';

export const TILE = {width: 105, height: 94, below: 15};
const NARROWEST_GAP = 15;
const FEWEST_COLUMNS = 3;

/** The space before each tile of the chooser, and behind the last of a row. */
export function tileGap(width: number) {
  const gapOf = (columns: number) => (width - TILE.width * columns) / (columns + 1);
  const fitting = Math.floor(width / TILE.width);
  return gapOf(Math.max(FEWEST_COLUMNS, gapOf(fitting) < NARROWEST_GAP ? fitting - 1 : fitting));
}
