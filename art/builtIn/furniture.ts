import {AMBER, BLACK, CLOUD, GREY, MIST, PACKET_RED, WHITE} from '../drawing/colours';
import {coin, lit, packet, sparkle} from '../drawing/motifs';
import {atDensity, type Drawings, drawing, square} from '../drawing/picture';
import {circle, clipped, ellipse, faded, gradient, group, line, path, rect, ring, symbol} from '../drawing/shapes';

const TEXT_GREY = '#8D8F99';

const bare = (name: string, colour: string, side = 24) => square(side, symbol(name, side / 2, side / 2, side, colour));
/** Stands in for a picture that has not come; the margin keeps it modest in a large frame. */
const standIn = (name: string) => square(48, symbol(name, 24, 24, 26, '#CDD3DE'));

/** A stretch of the tab bar. Its outline runs past both ends, so that the shadows of neighbours meet. */
const barPiece = (width: number, topEdge: string) => {
  const outline = `M-20 11${topEdge}H${width + 20}V80H-20z`;
  const shadow = [2, 4, 6, 9].map((spread) => faded(0.016, line(outline, BLACK, spread)));
  return drawing(width, 60, ...shadow, path(outline, WHITE));
};

const lantern = (x: number, y: number, radius: number) =>
  line(`M${x} 0V${y + radius * 1.6}`, PACKET_RED, 1.5) +
  rect(x - radius * 0.4, y - radius * 0.95, radius * 0.8, radius * 1.9, PACKET_RED, 2) +
  ellipse(x, y, radius, radius * 0.82, PACKET_RED);

const packetBackdrop = drawing(
  375,
  812,
  rect(0, 0, 375, 812, gradient('#FFF3E6', '#FFC9AE')),
  faded(0.14, lantern(30, 132, 20), lantern(350, 160, 17)),
  faded(0.3, circle(20, 800, 120, WHITE), circle(190, 850, 130, WHITE), circle(370, 790, 110, WHITE)),
  faded(0.55, coin(22, 470, 12), coin(356, 360, 10), coin(348, 620, 15), sparkle(30, 290, 8, WHITE)),
);

/** Placeholders, backgrounds and the small parts of rows. */
export const FURNITURE: Drawings = {
  vq_avatar_default: square(
    72,
    circle(36, 36, 36, CLOUD),
    clipped(circle(36, 36, 36, WHITE), circle(36, 29, 13, MIST), ellipse(36, 69, 25, 23, MIST)),
  ),
  vq_image_load: standIn('image-fill'),
  vq_image_default: standIn('image-fill'),
  vq_upload_fail: standIn('image-broken-fill'),
  vq_image_upload: drawing(45, 32, symbol('cloud-arrow-up-fill', 22.5, 16, 42, GREY)),
  vq_bank_default: square(48, circle(24, 24, 24, CLOUD), symbol('bank-fill', 24, 23, 27, GREY)),
  vq_bank_mark: square(100, faded(0.14, symbol('bank-fill', 50, 50, 92, GREY))),
  vq_game_matain: bare('wrench-fill', WHITE, 30),
  vq_game_comming: bare('hourglass-medium-fill', WHITE),
  vq_game_playing: drawing(28, 24, symbol('game-controller-fill', 14, 12, 28, WHITE)),
  vq_msg_transfer: bare('arrows-left-right-bold', AMBER, 32),
  vq_msg_red: square(32, packet(16, 16, 30)),
  vq_notice_time: bare('clock', TEXT_GREY, 16),
  arrow_down: bare('caret-down-bold', TEXT_GREY, 12),
  arrow_up: bare('caret-up-bold', TEXT_GREY, 12),
  vq_currency_main: square(32, path('M0 0h32L0 32z', lit(AMBER)), symbol('star-fill', 10, 10, 12, WHITE)),
  vq_wallet_bg: square(
    120,
    faded(0.1, circle(104, 12, 92, WHITE)),
    faded(0.12, circle(104, 12, 58, WHITE)),
    faded(0.25, ring(84, 40, 21, WHITE, 3), sparkle(84, 40, 12, WHITE)),
  ),
  vq_bg_white: atDensity(
    2,
    drawing(335, 440, rect(0, 0, 335, 440, WHITE), faded(0.6, circle(335, 0, 90, CLOUD), circle(0, 440, 70, CLOUD))),
  ),
  vq_system_line_reward: drawing(
    355,
    20,
    path('M0 0h355a10 10 0 0 0 0 20H0A10 10 0 0 0 0 0z', WHITE),
    group({'stroke-dasharray': '4 5'}, line('M18 10h320', MIST, 1)),
  ),
  bar_item: barPiece(70, ''),
  bar_center: barPiece(95, 'H5q9 0 10.6 7.5a33.7 33.7 0 0 0 63.8 0Q81 11 90 11'),
};

export const BACKDROPS: Drawings = {'vq_angpao_bg.jpg': atDensity(2, packetBackdrop)};
