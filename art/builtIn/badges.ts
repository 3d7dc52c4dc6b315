import {AGENT_LOOK, DESIGNS, markDisc} from '../brandLooks';
import {
  AMBER,
  BLUE,
  GREEN,
  GREY,
  lighter,
  ORANGE,
  PINK,
  RED,
  SKY,
  SLATE,
  TEAL,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {text} from '../drawing/lettering';
import {disc, lit, packet, symbolDisc} from '../drawing/motifs';
import {atDensity, type Drawings, drawing, forEachRow, greyed, square} from '../drawing/picture';
import {circle, line, path, symbol} from '../drawing/shapes';

const exclamation = (colour: string) => disc(colour, line('M24 13v13', WHITE, 4.5), circle(24, 34.5, 2.8, WHITE));
const clock = (colour: string) => disc(colour, line('M23 13v12.5l9 5.5', WHITE, 4));
const tick = disc(GREEN, line('M14 24.5l7 7 13-14', WHITE, 4.2));
const cross = (colour: string) => disc(colour, line('M16.5 16.5l15 15m0-15l-15 15', WHITE, 4.2));

/** States of orders and notices. Result pages show some at 110 points. */
const STATES: Drawings = {
  vq_status_success: tick,
  vq_status_fail: cross(RED),
  vq_status_wait: clock(AMBER),
  vq_status_warn: exclamation(ORANGE),
  vq_status_alert: exclamation(GREY),
  vq_status_anomaly: exclamation(RED),
  vq_order_wait: clock(SKY),
  vq_order_upload_wait: symbolDisc(SKY, 'upload-simple-bold'),
  vq_order_upload_success: symbolDisc(SKY, 'cloud-check-fill', 30),
  vq_order_new: symbolDisc(SKY, 'file-text-fill'),
  vq_order_examine: symbolDisc(AMBER, 'hourglass-medium-fill'),
  vq_order_cancel: cross(GREY),
};

/** Ways of paying: the coloured picture's name, and the grey one's for an order that came to nothing. */
const CHANNELS = {
  bank_in: {grey: 'bank_gray', drawn: symbolDisc(BLUE, 'bank-fill')},
  usdt_in: {grey: 'usdt_gray', drawn: disc(TEAL, text('USDT', 24, 24, 13, WHITE))},
  out: {grey: 'out_gray', drawn: symbolDisc(ORANGE, 'tray-arrow-up-fill')},
  ezpay_in: {grey: 'ezpay_gray', drawn: symbolDisc(SKY, 'credit-card-fill')},
  lucky_in: {grey: 'lucky_gray', drawn: symbolDisc(GREEN, 'clover-fill')},
  allpay_in: {grey: 'allpay_gray', drawn: symbolDisc(VIOLET, 'qr-code-fill')},
  s99_in: {grey: 's99_gray', drawn: disc(PINK, text('S99', 24, 24, 16, WHITE))},
  fpx: {grey: 'fpx_gray', drawn: disc(BLUE, text('FPX', 24, 24, 16, WHITE))},
  tng: {grey: 'tng_gray', drawn: disc(RED, text('TNG', 24, 24, 15, WHITE))},
  fast_in: {grey: 'fast_gray', drawn: symbolDisc(AMBER, 'lightning-fill')},
};

const SYSTEM_MESSAGES: Drawings = {
  ...forEachRow({...DESIGNS, agent: AGENT_LOOK}, (key, look) => ({
    [key === 'halvex' ? 'vq_msg_system' : `vq_system_${key}`]: disc(
      look.colour,
      symbol('bell-fill', 24, 24, 27, look.ink),
    ),
  })),
  vq_friend_add: symbolDisc(ORANGE, 'user-plus-fill'),
  vq_system_transfer: symbolDisc(GREEN, 'arrows-left-right-bold', 25),
  vq_system_order: symbolDisc(BLUE, 'clipboard-text-fill'),
  vq_system_reward: symbolDisc(RED, 'gift-fill'),
  vq_system_plaform: symbolDisc(VIOLET, 'megaphone-fill'),
  vq_system_service: symbolDisc(TEAL, 'headset-fill'),
};

const toolGround = (colour: string) => circle(24, 24, 24, lighter(colour, 0.86));
const tool = (colour: string, name: string) => square(48, toolGround(colour), symbol(name, 24, 24, 28, lit(colour)));

const TOOLS: Drawings = {
  vq_tool_service: tool(TEAL, 'headset-fill'),
  vq_tool_bank: tool(BLUE, 'credit-card-fill'),
  vq_tool_transfer: tool(GREEN, 'tray-arrow-down-fill'),
  vq_tool_withdraw: tool(ORANGE, 'tray-arrow-up-fill'),
  vq_tool_game: tool(VIOLET, 'game-controller-fill'),
  vq_tool_angpao: square(48, toolGround(RED), packet(24, 24, 27)),
  vq_tool_setting: tool(SLATE, 'gear-six-fill'),
  vq_tool_my_add_points: tool(GREEN, 'stack-plus-fill'),
  vq_tool_my_subtract_points: tool(ORANGE, 'stack-minus-fill'),
  vq_tool_add_points: symbolDisc(GREEN, 'stack-plus-fill'),
  vq_tool_subtract_points: symbolDisc(ORANGE, 'stack-minus-fill'),
  vq_tool_credit: symbolDisc(AMBER, 'coins-fill'),
};

/** Shown beside a name or on the corner of a picture, at 15 to 20 points. */
const SMALL_MARKS: Drawings = {
  ...forEachRow(DESIGNS, (key, look) => ({[`vq_mark_${key}`]: markDisc(look)})),
  vq_mark_agent: symbolDisc(AGENT_LOOK.colour, 'briefcase-fill', 30),
  vq_mark_gold: symbolDisc(AMBER, 'crown-fill', 31),
  vq_mark_silver: symbolDisc('#9AA5B8', 'star-fill', 30),
  vq_muc_admin: symbolDisc(ORANGE, 'crown-simple-fill', 30),
  vq_muc_manager: symbolDisc(SKY, 'user-fill', 30),
  vq_order_justment: symbolDisc(ORANGE, 'pencil-simple-fill', 30),
  vq_order_plus: symbolDisc(RED, 'plus-bold', 30),
  chat_no: symbolDisc(RED, 'prohibit-bold', 36),
  vq_vip: drawing(
    48,
    54,
    path('M24 1l22 8v17c0 13-9 22-22 27C11 48 2 39 2 26V9z', lit(AMBER)),
    line('M14.5 26l7 7 12.5-13', WHITE, 5),
  ),
};

export const BADGES: Drawings = {
  ...forEachRow(STATES, (name, drawn) => ({[name]: atDensity(6, drawn)})),
  ...forEachRow(CHANNELS, (name, {grey, drawn}) => ({
    [`vq_transfer_${name}`]: drawn,
    [`vq_transfer_${grey}`]: greyed(drawn),
  })),
  vq_transfer_exchange: symbolDisc(VIOLET, 'arrows-clockwise-bold'),
  vq_game_charge: symbolDisc(AMBER, 'wallet-fill'),
  ...SYSTEM_MESSAGES,
  ...TOOLS,
  ...forEachRow(SMALL_MARKS, (name, drawn) => ({[name]: atDensity(1.5, drawn)})),
};
