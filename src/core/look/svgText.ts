const FILLS = / fill="(?!none")[^"]*"/g;

/** The drawing without any colour of its own, so that every shape takes the fill of the root element. */
export const uncoloured = (svg: string) => svg.replace(FILLS, '');

/** The whole drawing in one colour. */
export const coloured = (svg: string, colour: string) => uncoloured(svg).replace('<svg', `<svg fill="${colour}"`);

/** Widens the square view box by `margin` of its units on every side; a negative margin crops it. */
export const withMargin = (svg: string, margin: number) =>
  svg.replace(/viewBox="0 0 (\d+) \d+"/, (_viewBox, side: string) => {
    const widened = Number(side) + 2 * margin;
    return `viewBox="${-margin} ${-margin} ${widened} ${widened}"`;
  });

/** A round flag cut by a clip path: its own mask would cost phones an extra bitmap for every flag on the screen. */
export const withCircleClip = (svg: string) =>
  svg.replace('<mask ', '<clipPath ').replace('</mask>', '</clipPath>').replace(' mask="', ' clip-path="');

export const hasIds = (svg: string) => svg.includes(' id="');

/** Puts `prefix` before every id and every reference to one. */
export const withIdPrefix = (svg: string, prefix: string) => svg.replace(/ id="|url\(#/g, (start) => start + prefix);
