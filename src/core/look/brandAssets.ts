import type {ImageSourcePropType} from 'react-native';
import {isPlayer} from '@/core/config/userTypes';
import {getCurrentTheme} from './currentTheme';
import {ICONS} from './icons';
import {IMAGES} from './images';
import {doubleDensity, packImage} from './packImages';

type Tag = string | null | undefined;

/** The name that a platform's pictures have, by its access code. */
const BRAND_STEMS = new Map([
  ['HALVEX', 'hvx'],
  ['HVXTH', 'hvx'],
  ['KESTOV', 'kestov'],
  ['PELVAR', 'pelvar'],
  ['SOTREL', 'sotrel'],
  ['YEXA', 'yexa'],
  ['DORMEK', 'dormek'],
]);
/** The same by the tags that records carry. */
const TAG_STEMS = new Map([
  ...[...BRAND_STEMS].map(([code, stem]) => [`[${code}]`, stem] as const),
  ['[LINDREL]', 'lindrel'],
  ['QZ', 'qz'],
]);

const BAR_MARKS = new Map([
  ['halvex', {icon: ICONS.vq_bar_logo_halvex, size: 24}],
  ['hvxth', {icon: ICONS.vq_bar_logo_halvex, size: 24}],
  ['kestov', {icon: ICONS.vq_logo_icon_kestov, size: 24}],
  ['dormek', {icon: ICONS.vq_logo_icon_dormek, size: 24}],
  ['pelvar', {icon: ICONS.vq_logo_icon_pelvar, size: 30}],
  ['sotrel', {icon: ICONS.vq_logo_icon_sotrel, size: 36}],
  ['yexa', {icon: ICONS.vq_logo_icon_yexa, size: 36}],
]);
const AGENT_BAR_MARK = {icon: ICONS.vq_logo_icon_agent, size: 40};
const NO_BAR_MARK = {icon: undefined, size: 24};

const SYSTEM_PICTURES = new Map<string, ImageSourcePropType>([
  ['halvex', IMAGES.vq_msg_system],
  ['hvxth', IMAGES.vq_msg_system],
  ['kestov', IMAGES.vq_system_kestov],
  ['pelvar', IMAGES.vq_system_pelvar],
  ['sotrel', IMAGES.vq_system_sotrel],
  ['yexa', IMAGES.vq_system_yexa],
  ['dormek', IMAGES.vq_system_dormek],
  ['agent', IMAGES.vq_system_agent],
]);

const OWN_CODE_MARKS = ['kestov', 'sotrel', 'dormek'];

const WHITE_BAR_MARKS = ['yexa', 'kestov'];

const barMark = (brand: string, userType: number | null | undefined) =>
  isPlayer(userType) ? (BAR_MARKS.get(brand) ?? NO_BAR_MARK) : AGENT_BAR_MARK;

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
    const stem = TAG_STEMS.get(tag) ?? BRAND_STEMS.get(tag);
    return packImage('brand', 'brand_nav', doubleDensity(stem ? `nav_${stem}` : tag));
  },

  /** The `ICONS` entry for the round button of the tab bar. */
  getBrandBarIcon: (brand: string, userType: number | null | undefined) => barMark(brand, userType).icon,

  getBrandIconSize: (brand: string, userType: number | null | undefined) => barMark(brand, userType).size,

  /** Undefined where the mark keeps its own colours. */
  getBrandIconColor: (brand: string, userType: number | null | undefined) =>
    isPlayer(userType) && WHITE_BAR_MARKS.includes(brand) ? '#FFFFFF' : undefined,

  /** The picture of system messages, in the current theme. */
  getBrandSystemIcon: () => SYSTEM_PICTURES.get(getCurrentTheme()),

  /** The mark at the centre of a QR code. */
  getBrandCodeIcon(brand: string, isAgent = false) {
    const stem = OWN_CODE_MARKS.includes(brand) ? brand : 'hvx';
    return packImage('brand', 'brand_icon', doubleDensity(`b_code_${isAgent ? 'agent' : stem}`));
  },

  /** The logo, 220 by 140 points; the little one is 220 by 32. */
  getBrandLogoLocal: (brand: string, little = false) =>
    packImage('brand', 'brand_logo', doubleDensity(`vq_logo_${brand}${little ? '_little' : ''}`)),

  getCurrencyIcon: (code: Tag, grey?: number) => currencyPicture('icon', 'I_', code, grey),

  getCurrencyCell: (code: Tag, grey?: number) => currencyPicture('cell', 'C_', code, grey),
};
