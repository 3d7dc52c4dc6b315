import {isPlayer} from '@/core/config/userTypes';
import type {BrandKey} from '@/platform/appRecord';
import {getCurrentTheme} from './currentTheme';
import {ICONS} from './icons';
import {IMAGES} from './images';
import {doubleDensity, packImage} from './packImages';

type Tag = string | null | undefined;

/** The `ICONS` entry for the round button of the tab bar. Without a colour it keeps its own. */
type BarMark = {icon?: string; size: number; color?: string};

type BrandMarks = {
  /** The name that its pictures have in the asset packs. */
  stem: string;
  bar: BarMark;
  /** The name of the mark at the centre of a QR code. */
  codeStem: string;
  /** The picture of system messages. */
  system: number;
  /** Stands beside the name of a contact who is another brand's user. */
  contact: number;
  splash: number;
};

const HALVEX: BrandMarks = {
  stem: 'hvx',
  bar: {icon: ICONS.vq_bar_logo_halvex, size: 24},
  codeStem: 'hvx',
  system: IMAGES.vq_msg_system,
  contact: IMAGES.vq_mark_halvex,
  splash: IMAGES.vq_splash_halvex,
};

const BRANDS: Record<BrandKey, BrandMarks> = {
  halvex: HALVEX,
  hvxth: HALVEX,
  kestov: {
    stem: 'kestov',
    bar: {icon: ICONS.vq_logo_icon_kestov, size: 24, color: '#FFFFFF'},
    codeStem: 'kestov',
    system: IMAGES.vq_system_kestov,
    contact: IMAGES.vq_mark_kestov,
    splash: IMAGES.vq_splash_kestov,
  },
  dormek: {
    stem: 'dormek',
    bar: {icon: ICONS.vq_logo_icon_dormek, size: 24},
    codeStem: 'dormek',
    system: IMAGES.vq_system_dormek,
    contact: IMAGES.vq_mark_dormek,
    splash: IMAGES.vq_splash_dormek,
  },
  pelvar: {
    stem: 'pelvar',
    bar: {icon: ICONS.vq_logo_icon_pelvar, size: 30},
    codeStem: 'hvx',
    system: IMAGES.vq_system_pelvar,
    contact: IMAGES.vq_mark_pelvar,
    splash: IMAGES.vq_splash_pelvar,
  },
  sotrel: {
    stem: 'sotrel',
    bar: {icon: ICONS.vq_logo_icon_sotrel, size: 36},
    codeStem: 'sotrel',
    system: IMAGES.vq_system_sotrel,
    contact: IMAGES.vq_mark_sotrel,
    splash: IMAGES.vq_splash_sotrel,
  },
  yexa: {
    stem: 'yexa',
    bar: {icon: ICONS.vq_logo_icon_yexa, size: 36, color: '#FFFFFF'},
    codeStem: 'hvx',
    system: IMAGES.vq_system_yexa,
    contact: IMAGES.vq_mark_yexa,
    splash: IMAGES.vq_splash_yexa,
  },
};

/** For what the server names, which need not be a brand that this version knows. */
const MARKS = new Map(Object.entries(BRANDS));
const STEMS = new Map([...MARKS].map(([key, {stem}]) => [key.toUpperCase(), stem]));
/** The stems by the tags that records carry. */
const TAG_STEMS = new Map([
  ...[...STEMS].map(([code, stem]) => [`[${code}]`, stem] as const),
  ['[LINDREL]', 'lindrel'],
  ['QZ', 'qz'],
]);

const AGENT_BAR_MARK: BarMark = {icon: ICONS.vq_logo_icon_agent, size: 40};
const NO_BAR_MARK: BarMark = {size: 24};

const barMark = (brand: string, userType: number | null | undefined) =>
  isPlayer(userType) ? (MARKS.get(brand)?.bar ?? NO_BAR_MARK) : AGENT_BAR_MARK;

const currencyPicture = (folder: string, prefix: string, code: Tag, grey?: number) =>
  code
    ? packImage('brand', 'brand_currency', folder, doubleDensity(`${prefix}${code}${grey === 1 ? '_GRAY' : ''}`))
    : undefined;

/** The brands' marks and logos and the currency pictures. A tag that no table knows is its own file name. */
export const BrandAssets = {
  getBrandIcon(tag: Tag) {
    if (!tag) return undefined;
    const stem = TAG_STEMS.get(tag);
    return packImage('brand', 'brand_icon', doubleDensity(stem ? `b_${stem}` : tag));
  },

  getBrandNav(tag: Tag) {
    if (!tag) return undefined;
    const stem = TAG_STEMS.get(tag) ?? STEMS.get(tag);
    return packImage('brand', 'brand_nav', doubleDensity(stem ? `nav_${stem}` : tag));
  },

  /** The `ICONS` entry for the round button of the tab bar. */
  getBrandBarIcon: (brand: string, userType: number | null | undefined) => barMark(brand, userType).icon,

  getBrandIconSize: (brand: string, userType: number | null | undefined) => barMark(brand, userType).size,

  getBrandIconColor: (brand: string, userType: number | null | undefined) => barMark(brand, userType).color,

  /** The picture of system messages, in the current theme. */
  getBrandSystemIcon() {
    const theme = getCurrentTheme();
    return theme === 'agent' ? IMAGES.vq_system_agent : MARKS.get(theme)?.system;
  },

  getBrandSplash: (brand: BrandKey) => BRANDS[brand].splash,

  /** For another brand's user, by his access code. */
  getContactMark: (accessCode: Tag) => (MARKS.get(accessCode?.toLowerCase() ?? '') ?? HALVEX).contact,

  /** The mark at the centre of a QR code. */
  getBrandCodeIcon: (brand: BrandKey, isAgent = false) =>
    packImage('brand', 'brand_icon', doubleDensity(`b_code_${isAgent ? 'agent' : BRANDS[brand].codeStem}`)),

  /** The logo, 220 by 140 points; the little one is 220 by 32. */
  getBrandLogoLocal: (brand: string, little = false) =>
    packImage('brand', 'brand_logo', doubleDensity(`vq_logo_${brand}${little ? '_little' : ''}`)),

  getCurrencyIcon: (code: Tag, grey?: number) => currencyPicture('icon', 'I_', code, grey),

  getCurrencyCell: (code: Tag, grey?: number) => currencyPicture('cell', 'C_', code, grey),
};
