import {readFileSync} from 'node:fs';
import {create, type Font} from 'fontkit';
import {path} from './shapes';

// Letters are turned into outlines here, so that no picture depends on the fonts of the machine that draws it.
function open(file: string): Font {
  const font = create(readFileSync(require.resolve(`@expo-google-fonts/${file}.ttf`)));
  if ('fonts' in font) throw new Error(`${file} holds several fonts`);
  return font;
}

const MAIN_FONT = open('noto-sans-sc/800ExtraBold/NotoSansSC_800ExtraBold');
const THAI_FONT = open('noto-sans-thai/800ExtraBold/NotoSansThai_800ExtraBold');
/** Half the height of a capital letter, in font sizes. */
const HALF_CAPITAL = 0.37;

function laidOut(words: string) {
  const font = /[\u0E00-\u0E7F]/.test(words) ? THAI_FONT : MAIN_FONT;
  return {run: font.layout(words), unitsPerEm: font.unitsPerEm};
}

export function widthOf(words: string, size: number) {
  const {run, unitsPerEm} = laidOut(words);
  return (run.advanceWidth * size) / unitsPerEm;
}

/** The path data of one line that begins at `left` and whose capitals are centred on `y`. */
export function outlineOf(words: string, left: number, y: number, size: number) {
  const {run, unitsPerEm} = laidOut(words);
  const scale = size / unitsPerEm;
  const baseline = y + size * HALF_CAPITAL;
  let pen = left;
  const outlines = run.positions.map(({xAdvance, xOffset, yOffset}, index) => {
    const outline = run.glyphs[index]?.path.transform(
      scale,
      0,
      0,
      -scale,
      pen + xOffset * scale,
      baseline - yOffset * scale,
    );
    pen += xAdvance * scale;
    return outline?.toSVG();
  });
  return outlines.join('');
}

/** One line centred on `x`, `y`, made smaller if it would be wider than `widest`. */
export function text(words: string, x: number, y: number, size: number, fill: string, widest = Infinity) {
  const fitting = Math.min(size, (size * widest) / widthOf(words, size));
  return path(outlineOf(words, x - widthOf(words, fitting) / 2, y, fitting), fill);
}
