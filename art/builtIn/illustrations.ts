import {type BrandLook, DESIGNS} from '../brandLooks';
import {
  AMBER,
  CLOUD,
  darker,
  GREEN,
  GREY,
  INK,
  lighter,
  MIST,
  ORANGE,
  RED,
  SKY,
  SLATE,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {coin, lit, packet, sparkle} from '../drawing/motifs';
import {type Drawings, drawing, forEachRow, square} from '../drawing/picture';
import {circle, ellipse, faded, line, ownIcon, path, rect, ring, type Shape, symbol, turned} from '../drawing/shapes';

const SHADE = '#B9C3D4';
const PAPER = '#D0D7E4';

/** The greys of these pictures suit every theme, on white and on the page's own grey. */
const quietScene = (...shapes: Shape[]) =>
  drawing(
    150,
    108,
    faded(0.45, ellipse(75, 97, 58, 8, MIST)),
    sparkle(22, 34, 6, MIST),
    sparkle(130, 24, 5, MIST),
    circle(138, 62, 2.5, MIST),
    circle(12, 66, 2, MIST),
    ...shapes,
  );

const empty = quietScene(
  path('M50 36h50a5 5 0 0 1 4.4 2.6L118 64v14H32V64l13.6-25.4A5 5 0 0 1 50 36z', SHADE),
  path(
    'M32 64h24a3 3 0 0 1 3 3 7 7 0 0 0 7 7h18a7 7 0 0 0 7-7 3 3 0 0 1 3-3h24v25a7 7 0 0 1-7 7H39a7 7 0 0 1-7-7z',
    lit(PAPER),
  ),
  line('M75 12v12M54 17l5 9M96 17l-5 9', SHADE, 3),
  line('M66 85h18', WHITE, 3),
);

const nothingFound = quietScene(
  rect(42, 12, 60, 82, lit(PAPER), 7),
  line('M54 30h36M54 43h24M54 56h14', WHITE, 4),
  line('M106 82l13 13', GREY, 7),
  circle(93, 69, 18, WHITE),
  ring(93, 69, 18, GREY, 5),
  symbol('question-mark-bold', 93, 69, 20, GREY),
);

const result = (colour: string, mark: string) =>
  square(
    110,
    circle(55, 55, 50, lighter(colour, 0.88)),
    circle(55, 55, 37, lit(colour)),
    line(mark, WHITE, 6.5),
    sparkle(100, 13, 7, lighter(colour, 0.4)),
    circle(8, 92, 3.5, lighter(colour, 0.55)),
  );

export const MAINTENANCE = square(
  210,
  circle(105, 105, 96, lighter(SKY, 0.91)),
  rect(88, 140, 34, 24, SHADE),
  rect(70, 161, 70, 8, GREY, 4),
  rect(33, 46, 144, 100, SLATE, 10),
  rect(39, 52, 132, 84, WHITE, 5),
  symbol('gear-six-fill', 92, 98, 62, lit(SKY)),
  symbol('gear-six-fill', 132, 77, 34, lit(AMBER)),
  symbol('traffic-cone-fill', 166, 153, 62, lit(ORANGE)),
  sparkle(27, 30, 9, lighter(SKY, 0.5)),
  sparkle(190, 42, 6, AMBER),
);

const cashOut = drawing(
  215,
  210,
  circle(107, 108, 96, lighter(AMBER, 0.88)),
  turned(-14, 100, 100, rect(56, 70, 92, 52, lit(GREEN), 6)),
  coin(134, 78, 21),
  coin(96, 40, 15),
  coin(164, 38, 11),
  rect(45, 92, 124, 84, lit(SKY), 14),
  rect(128, 119, 48, 30, darker(SKY, 0.2), 15),
  circle(144, 134, 6, WHITE),
  sparkle(44, 52, 9, AMBER),
  sparkle(190, 84, 7, AMBER),
);

function phone({colour, mark, ink}: BrandLook) {
  const row = (y: number) => circle(124, y, 8, lighter(colour, 0.6)) + line(`M140 ${y - 3}h52m-52 8h30`, MIST, 4);
  return [
    rect(98, 36, 124, 244, INK, 22),
    rect(103, 41, 114, 234, WHITE, 17),
    rect(146, 47, 28, 6, INK, 3),
    rect(112, 64, 96, 104, lit(colour), 13),
    ownIcon(mark, 160, 116, 56, ink),
    ...[192, 220, 248].map(row),
  ].join('');
}

const splash = (look: BrandLook) =>
  square(
    320,
    circle(160, 162, 146, lighter(look.colour, 0.86)),
    circle(160, 162, 112, lighter(look.colour, 0.74)),
    phone(look),
    packet(64, 196, 74, -16),
    path(
      'M226 70h54a13 13 0 0 1 13 13v20a13 13 0 0 1-13 13h-36l-15 12v-12h-3a13 13 0 0 1-13-13V83a13 13 0 0 1 13-13z',
      WHITE,
    ),
    ...[236, 253, 270].map((x) => circle(x, 93, 5, look.colour)),
    turned(-12, 62, 92, rect(36, 66, 52, 52, lit(VIOLET), 14), symbol('game-controller-fill', 62, 92, 34, WHITE)),
    coin(246, 224, 29),
    coin(276, 174, 15),
    coin(92, 262, 13),
    sparkle(250, 36, 10, look.colour),
    sparkle(22, 142, 7, look.colour),
    sparkle(268, 282, 8, look.colour),
  );

export const SPLASHES = forEachRow(DESIGNS, (key, look) => ({[`vq_splash_${key}`]: splash(look)}));

export const ILLUSTRATIONS: Drawings = {
  vq_empty: empty,
  vq_no_search_result: nothingFound,
  vq_maintain: MAINTENANCE,
  vq_transfer_success: result(GREEN, 'M39 56l11 11 21-23'),
  vq_transfer_fail: result(RED, 'M43 43l24 24m0-24L43 67'),
  gameOut: cashOut,
  vq_angpao_zero: square(80, faded(0.9, packet(40, 40, 72, -8, GREY)), symbol('smiley-sad-fill', 43, 58, 24, CLOUD)),
};
