import {BRAND_LOOKS, type BrandLook} from '../brandLooks';
import {AMBER, BLUE, INK, ORANGE, PINK, RED, SKY, SLATE, TEAL, VIOLET, WHITE} from '../drawing/colours';
import {lit} from '../drawing/motifs';
import {atDensity, type Drawings, forEachRow, square} from '../drawing/picture';
import {ownIcon, rect, symbol} from '../drawing/shapes';

const SIDE = 64;

// Phones round an icon's corners themselves, and Android may cut it to a circle: the mark keeps to the middle.
const launcher = ({colour, mark, ink}: BrandLook) =>
  square(SIDE, rect(0, 0, SIDE, SIDE, lit(colour)), ownIcon(mark, 32, 32, 32, ink));

const favicon = ({colour, mark, ink}: BrandLook) =>
  square(SIDE, rect(0, 0, SIDE, SIDE, lit(colour), 14), ownIcon(mark, 32, 32, 42, ink));

// Android shows only the outline, in a colour of its own.
const notice = ({mark}: BrandLook) => square(24, ownIcon(mark, 12, 12, 20, WHITE));

/** Of the brands' icons as the icon chooser shows them. The others are named by the brand's key. */
const OLDER_NAMES: Partial<Record<string, string>> = {
  halvex: 'ic_launcher',
  hvxth: 'ic_halvexth',
  kestov: 'ic_launch',
};

/** Icons of everyday kinds of app, which a user may choose instead of the brand's. */
const EVERYDAY_ICONS = {
  ic_caculator: {colour: ORANGE, name: 'math-operations-bold'},
  ic_video: {colour: VIOLET, name: 'film-slate-fill'},
  ic_social: {colour: PINK, name: 'users-three-fill'},
  ic_translate: {colour: BLUE, name: 'translate-bold'},
  ic_clock: {colour: INK, name: 'clock-fill'},
  ic_browser: {colour: SKY, name: 'globe'},
  ic_store: {colour: TEAL, name: 'shopping-bag-fill'},
  ic_calendar: {colour: RED, name: 'calendar-dots-fill'},
  ic_ride: {colour: AMBER, name: 'taxi-fill'},
  ic_camera: {colour: SLATE, name: 'camera-fill'},
};

/** For the shortcuts on the home screen. Android crops them, so the sign keeps to the middle. */
export const SHORTCUT_ICONS: Drawings = {
  scanning: square(SIDE, symbol('scan', 32, 32, 30, INK)),
  modular: square(SIDE, symbol('qr-code', 32, 32, 30, INK)),
};

export const APP_ICONS: Drawings = {
  ...forEachRow(BRAND_LOOKS, (key, look) => ({
    [key]: atDensity(1024 / SIDE, launcher(look)),
    [`${key}-favicon`]: atDensity(1, favicon(look)),
    [`${key}-notice`]: atDensity(4, notice(look)),
    [OLDER_NAMES[key] ?? `ic_${key}`]: atDensity(4, launcher(look)),
  })),
  ...forEachRow(EVERYDAY_ICONS, (file, {colour, name}) => ({
    [file]: square(SIDE, rect(0, 0, SIDE, SIDE, lit(colour)), symbol(name, 32, 32, 38, WHITE)),
  })),
};
