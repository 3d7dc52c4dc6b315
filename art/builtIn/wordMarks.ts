import {DESIGNS, PLATFORM_LOOK} from '../brandLooks';
import {INK} from '../drawing/colours';
import {outlineOf, widthOf} from '../drawing/lettering';

const HEIGHT = 40;
const FONT_SIZE = 44;

const WORDS = {
  halvex: {word: DESIGNS.halvex.word, fill: INK},
  kestov: {word: DESIGNS.kestov.word, fill: INK},
  pelvar: {word: DESIGNS.pelvar.word, fill: INK},
  dormek: {word: DESIGNS.dormek.word, fill: INK},
  lnr: {word: PLATFORM_LOOK.word, fill: INK},
  yexa: {word: DESIGNS.yexa.word.toUpperCase(), fill: DESIGNS.yexa.colour},
};

/** The word marks of the icon table, as SVG texts by file name. */
export const wordMarks = () =>
  Object.entries(WORDS).map(([key, {word, fill}]) => {
    const box = `0 0 ${Math.ceil(widthOf(word, FONT_SIZE))} ${HEIGHT}`;
    const outline = outlineOf(word, 0, HEIGHT / 2 + 1, FONT_SIZE);
    return {
      name: `word-${key}.svg`,
      svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" fill="${fill}"><path d="${outline}"/></svg>\n`,
    };
  });
