import type {BrandKey} from '../src/platform/appRecord.types';
import {INK, WHITE} from './drawing/colours';
import {outlineOf, widthOf} from './drawing/lettering';
import {disc} from './drawing/motifs';
import {drawing} from './drawing/picture';
import {ownIcon, path} from './drawing/shapes';

export type BrandLook = {
  word: string;
  /** The icon in assets/icons. */
  mark: string;
  colour: string;
  /** The colour of what lies on `colour`. */
  ink: string;
};

const look = (word: string, mark: string, colour: string, ink = WHITE): BrandLook => ({
  word,
  mark: `mark-${mark}`,
  colour,
  ink,
});

/** The brands that have a design of their own. */
export const DESIGNS = {
  halvex: look('Halvex', 'halvex', '#01C2F5'),
  kestov: look('Kestov', 'kestov', '#FFA63C'),
  pelvar: look('Pelvar', 'pelvar', '#FAD011', INK),
  sotrel: look('Sotrel', 'sotrel', '#00AE66'),
  yexa: look('Yexa', 'yexa', '#FA393B'),
  dormek: look('Dormek', 'dormek', '#79CC27'),
};

export const BRAND_LOOKS: Record<BrandKey, BrandLook> = {
  ...DESIGNS,
  hvxth: {...DESIGNS.halvex, word: 'Halvex TH'},
};
export const AGENT_LOOK = look('Agent', 'agent', '#1278B6');
export const PLATFORM_LOOK = look('Lindrel', 'lnr', '#F5B83D');
export const KIOSK_LOOK = look('QZ', 'kiosk', '#8660F0');

export const markDisc = ({mark, colour, ink}: BrandLook) => disc(colour, ownIcon(mark, 24, 24, 25, ink));

/** The mark with the word behind it, centred in the given size. */
export function markAndWord({mark, word, colour}: BrandLook, width: number, height: number) {
  const [markSize, gap, fontSize] = [height * 0.84, height * 0.22, height * 0.7];
  const left = (width - markSize - gap - widthOf(word, fontSize)) / 2;
  return drawing(
    width,
    height,
    ownIcon(mark, left + markSize / 2, height / 2, markSize, colour),
    path(outlineOf(word, left + markSize + gap, height / 2, fontSize), INK),
  );
}
