/*
 * Draws the wide banners and the news tiles of the games tab. `banner` and `newsTile` each fix a
 * layout, with a darkening ground, rays and lettering, and take the colour, words and motif that
 * vary. The motifs are strings built beforehand and slotted in between the ground and the
 * sparkles, so they need coordinates that suit the finished picture.
 */
import {
  BLUE,
  darker,
  GOLD,
  GREEN,
  ORANGE,
  PACKET_RED,
  PALE_GOLD,
  PINK,
  RED,
  SKY,
  TEAL,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {outlineOf, text, widthOf} from '../drawing/lettering';
import {coin, packet, rays, sparkle} from '../drawing/motifs';
import {drawing, forEachRow, withEnding, type Drawings} from '../drawing/picture';
import {circle, faded, gradient, path, rect, symbol, turned, type Shape} from '../drawing/shapes';

type Words = [headline: string, line: string, action: string];
/**
 * Here `sign` includes the weight, as in "gift-fill".
 */
type News = {colour: string; title: string; sign: string};

/**
 * Both ends come from one colour, so a picture's ground needs no second one. The lower end is much
 * darker.
 */
const ground = (colour: string, width: number, height: number) =>
  rect(0, 0, width, height, gradient(darker(colour, 0.15), darker(colour, 0.6)));

/**
 * The motif should gather round 305, 84, where the rays and the pale circle are centred, as the
 * words start at 22 on the left. Later shapes cover earlier ones.
 */
function banner(colour: string, [headline, line, action]: Words, ...motif: Shape[]) {
  // Leaves 14 points on either side of the action. An action 52 wide gives a button of 80, from 22
  // to 102, with its text centred on 62.
  const pill = widthOf(action, 12) + 28;
  return drawing(
    400,
    168,
    ground(colour, 400, 168),
    rays(305, 84, 340, 0.06),
    faded(0.12, circle(305, 84, 78, WHITE)),
    ...motif,
    sparkle(228, 28, 8, PALE_GOLD),
    sparkle(384, 26, 6, WHITE),
    path(outlineOf(headline, 22, 50, 25), PALE_GOLD),
    path(outlineOf(line, 22, 80, 13), WHITE),
    rect(22, 104, pill, 28, gradient(PALE_GOLD, GOLD), 14),
    text(action, 22 + pill / 2, 118, 12, darker(colour, 0.6)),
  );
}

/**
 * One string shared by the four banners. They pass it last, so the coins lie over the rest of the
 * motif.
 */
const coins = coin(240, 132, 15) + coin(372, 126, 18) + coin(348, 147, 11);

/**
 * `x` is the left edge. Reels at 242, 286 and 330 leave gaps of 4 and span 242 to 370, inside a
 * frame from 233 to 379. `map` also hands over an index, which a second parameter here would
 * receive.
 */
const reel = (x: number) => rect(x, 52, 40, 62, gradient(WHITE, PALE_GOLD), 7) + text('7', x + 20, 83, 42, RED);

/**
 * The turning point, 305, 170, lies below the card and just under the banner's edge, so the cards
 * fan out like a hand. The upright card is passed last to lie on top.
 */
const card = (degrees: number, sign: string, colour: string) =>
  turned(
    degrees,
    305,
    170,
    faded(0.25, rect(276, 38, 62, 88, '#000000', 8)),
    rect(274, 36, 62, 88, WHITE, 8),
    symbol(sign, 305, 80, 36, colour),
  );

/**
 * The sign and sparkles keep their size and their distance from the middle, while the ground and
 * rays follow the width. The sparkles stand at 160 and 48 on a tile 208 wide, and at 277 and 165
 * on one of 442.
 */
function newsTile({colour, title, sign}: News, width: number) {
  const x = width / 2;
  return drawing(
    width,
    144,
    ground(colour, width, 144),
    rays(x, 56, width, 0.07),
    faded(0.14, circle(x, 56, 42, WHITE)),
    symbol(sign, x, 56, 54, gradient(WHITE, PALE_GOLD)),
    sparkle(x + 56, 28, 7, PALE_GOLD),
    sparkle(x - 56, 76, 5, PALE_GOLD),
    text(title, x, 120, 17, WHITE, 180),
  );
}

/**
 * Each key names two pictures, such as news_care and news_care_wide.
 */
const NEWS: Record<string, News> = {
  welcome: {colour: ORANGE, title: 'Welcome bonus', sign: 'gift-fill'},
  friends: {colour: PINK, title: 'Bring a friend', sign: 'users-three-fill'},
  sports: {colour: SKY, title: 'The season is on', sign: 'soccer-ball-fill'},
  care: {colour: TEAL, title: 'Play with care', sign: 'shield-check-fill'},
};

/** The banners and news that the simulator offers on the games tab. */
export const LOBBY_PICTURES: Drawings = withEnding('.jpg', {
  banner_slots: banner(
    VIOLET,
    ['Lucky Reels', 'Three alike, and you win', 'Play now'],
    turned(-6, 305, 84, rect(233, 43, 146, 80, gradient(GOLD, ORANGE), 14), ...[242, 286, 330].map(reel)),
    coins,
  ),
  banner_welcome: banner(
    BLUE,
    ['Welcome bonus', 'A tenth on your first top-up', 'Read more'],
    symbol('gift-fill', 305, 82, 112, gradient(PALE_GOLD, ORANGE)),
    coins,
  ),
  banner_packet: banner(
    PACKET_RED,
    ['Ang Pao rain', 'A hundred packets to share', 'Open one'],
    packet(266, 92, 84, -18),
    packet(346, 92, 84, 18),
    packet(305, 82, 108),
    coins,
  ),
  banner_live: banner(
    GREEN,
    ['Live tables', 'Open day and night', 'Take a seat'],
    card(-20, 'club-fill', darker(GREEN, 0.7)),
    card(20, 'diamond-fill', RED),
    card(0, 'spade-fill', darker(GREEN, 0.7)),
    coins,
  ),
  ...forEachRow(NEWS, (name, news) => ({
    [`news_${name}`]: newsTile(news, 208),
    [`news_${name}_wide`]: newsTile(news, 442),
  })),
});
