/*
 * Gathers the red packet pictures: packet skins, brand logos, record icons, money signs and the
 * backgrounds of dialogs. Small functions hold the layouts that repeat with another colour or
 * sign, and drawings used under several names are made once. The envelopes come from the packet
 * skins' own `envelope` and `flap`, here with larger boxes, and the same box must go to both so
 * that the flap fits.
 */
import {BRAND_LOOKS, type BrandLook} from '../brandLooks';
import {
  AMBER,
  BLACK,
  BLUE,
  darker,
  DEEP_GOLD,
  GOLD,
  GREEN,
  lighter,
  ORANGE,
  PACKET_RED,
  PALE_GOLD,
  SKY,
  SLATE,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {text} from '../drawing/lettering';
import {coin, disc, lit, medal, packet, rays, sparkle, symbolDisc} from '../drawing/motifs';
import {type Drawings, drawing, forEachRow, square, withEnding} from '../drawing/picture';
import {circle, faded, gradient, ownIcon, path, rect, ring, type Shape, symbol} from '../drawing/shapes';
import {envelope, flap, PACKET_SKINS} from './packetSkins';

/** Their packets bear Halvex's logo. */
const WITHOUT_COVER_LOGO = ['dormek', 'pelvar', 'yexa'];

const coverLogo = ({mark, word}: BrandLook) =>
  square(
    130,
    ring(65, 52, 40, GOLD, 2),
    ownIcon(mark, 65, 52, 44, gradient(PALE_GOLD, GOLD)),
    text(word, 65, 112, 19, PALE_GOLD),
  );

/**
 * One drawing under three names in the pack. The darker disc lies 2.5 points lower than the medal
 * and shows beneath it as a rim.
 */
const openButton = square(90, circle(45, 46.5, 43, DEEP_GOLD), medal(45, 44, 43));

/**
 * The white disc is 1.5 points wider than the coloured one, which leaves a thin ring that parts
 * the badge from the packet behind it.
 */
const record = (ground: string, sign: string) =>
  square(
    48,
    circle(24, 24, 24, lighter(PACKET_RED, 0.85)),
    packet(22, 23, 28),
    circle(32, 33, 8.5, WHITE),
    circle(32, 33, 7, ground),
    symbol(sign, 32, 33, 9, WHITE),
  );

/**
 * The symbol is a square of 28 in a picture 20 high, so 4 points are cut off above and below.
 */
const cash = (colour: string) => drawing(28, 20, symbol('money-fill', 14, 10, 28, colour));
const chips = (colour: string) => square(20, symbol('poker-chip-fill', 10, 10, 22, colour));
/**
 * The path fills the upper right half of the square, and the sign is moved to 16.5, 7.5 to sit
 * inside it.
 */
const cornerTag = (colour: string, sign: string) =>
  square(24, path('M0 0h24v24z', lit(colour)), symbol(sign, 16.5, 7.5, 10, WHITE));

/**
 * Centred in the 375 wide picture, with 52 on either side, so its middle is at 187.5.
 */
const REWARD_BOX = {x: 52, y: 56, width: 271, height: 290};
/**
 * The coins come before the given shapes and lie behind the envelope where they meet. The sparkles
 * come last, on top.
 */
const reward = (...shapes: Shape[]) =>
  drawing(
    375,
    380,
    coin(40, 120, 15),
    coin(338, 232, 17),
    ...shapes,
    sparkle(344, 70, 11, PALE_GOLD),
    sparkle(28, 270, 8, PALE_GOLD),
  );

const DIALOG_BOX = {x: 37.5, y: 10, width: 300, height: 432};
/**
 * The shapes are printed on the envelope and so are cut off at its rounded edge, unlike those
 * given to `reward`.
 */
const dialog = (colour: string, ...shapes: Shape[]) => drawing(375, 452.5, envelope(DIALOG_BOX, colour, ...shapes));
/**
 * Goes to both the envelope and its flap in the second dialog, as the flap works out its lighter
 * shade from the colour it is given.
 */
const SPENT_RED = darker(PACKET_RED, 0.14);

/**
 * The rays start at 190, below the picture's lower edge at 175.
 */
const titleBackground = drawing(
  375,
  175,
  rect(0, 0, 375, 175, gradient('#F47A55', PACKET_RED)),
  rays(187, 190, 320, 0.06),
  packet(44, 140, 64, -18, '#D0342F'),
  packet(334, 136, 56, 16, '#D0342F'),
  coin(94, 154, 13),
  coin(288, 158, 11),
  sparkle(104, 108, 7, PALE_GOLD),
  sparkle(278, 112, 6, PALE_GOLD),
);

/**
 * Names inside `withEnding` get their ending there, while those after it are complete, one of them
 * a .jpg. Brands in `WITHOUT_COVER_LOGO` add nothing, so they have no logo file. In
 * `vq_reward_query` the medal and gift stand outside `envelope`, so its clip does not cut them,
 * and they cover the flap's tip at 104.
 */
export const RED_PACKET_PACK: Drawings = {
  ...withEnding('@2x.png', {
    ...PACKET_SKINS,
    ...forEachRow(BRAND_LOOKS, (key, look) =>
      WITHOUT_COVER_LOGO.includes(key) ? {} : {[`vq_angpao_${key}`]: coverLogo(look)},
    ),
    vq_angpao_recommand: symbolDisc(ORANGE, 'thumbs-up-fill'),
    vq_angpao_agent: symbolDisc(BLUE, 'briefcase-fill'),
    vq_angpao_player: symbolDisc(GREEN, 'user-fill'),
    vq_angpao_all: symbolDisc(VIOLET, 'users-three-fill'),
    redbag_transfer_out: record(ORANGE, 'arrow-up-bold'),
    redbag_transfer_in: record(GREEN, 'arrow-down-bold'),
    redbag_receive_return: record(SLATE, 'arrow-u-up-left-bold'),
    vq_angpao_open: openButton,
    redbag_skin_btn_open: openButton,
    redbag_skin_btn_receive: drawing(
      230,
      48,
      rect(0, 2, 230, 46, DEEP_GOLD, 23),
      rect(0, 0, 230, 45, gradient(PALE_GOLD, GOLD), 22.5),
    ),
    redbag_lucky: disc(PACKET_RED, symbol('clover-fill', 24, 24, 28, PALE_GOLD)),
    redbag_normal: disc(AMBER, packet(24, 24, 28)),
    redbag_money_cash: cash(AMBER),
    redbag_money_chips: chips(SKY),
    // These two lie on the red band of a packet's details.
    redbag_money_cash_gray: cash(PALE_GOLD),
    redbag_money_chips_gray: chips(PALE_GOLD),
    vq_angpao_cash: cornerTag(AMBER, 'money-fill'),
    vq_angpao_chips: cornerTag(SKY, 'poker-chip-fill'),
    redbag_receive_best: square(18, symbol('crown-fill', 9, 9, 18, AMBER)),
    vq_reward_receive: reward(envelope(REWARD_BOX, PACKET_RED, rays(187, 154, 260, 0.05))),
    vq_reward_query: reward(
      envelope(REWARD_BOX, PACKET_RED, flap(REWARD_BOX, 104, PACKET_RED)),
      medal(187.5, 98, 28),
      symbol('gift-fill', 187.5, 98, 30, DEEP_GOLD),
    ),
  }),
  'red_packet_dialog_bg_1.png': dialog(PACKET_RED, flap(DIALOG_BOX, 250, PACKET_RED)),
  'red_packet_dialog_bg_2.png': dialog(SPENT_RED, flap(DIALOG_BOX, 340, SPENT_RED)),
  'red_packet_dialog_bg_3.png': dialog(
    PACKET_RED,
    rays(187, 220, 340, 0.05),
    coin(66, 330, 14),
    coin(312, 150, 11),
    sparkle(70, 70, 9, PALE_GOLD),
    sparkle(304, 350, 8, PALE_GOLD),
  ),
  'red_packet_dialog_open.png': openButton,
  'red_packet_dialog_close.png': square(40, faded(0.4, circle(20, 20, 20, BLACK)), symbol('x-bold', 20, 20, 18, WHITE)),
  'red_packet_title_bg.jpg': titleBackground,
};
