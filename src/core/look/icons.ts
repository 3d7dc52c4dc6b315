import arrowRightBold from '@phosphor-icons/core/assets/bold/arrow-right-bold.svg';
import arrowsDownUpBold from '@phosphor-icons/core/assets/bold/arrows-down-up-bold.svg';
import caretDownBold from '@phosphor-icons/core/assets/bold/caret-down-bold.svg';
import caretLeftBold from '@phosphor-icons/core/assets/bold/caret-left-bold.svg';
import caretRightBold from '@phosphor-icons/core/assets/bold/caret-right-bold.svg';
import checkBold from '@phosphor-icons/core/assets/bold/check-bold.svg';
import dotsThreeBold from '@phosphor-icons/core/assets/bold/dots-three-bold.svg';
import minusBold from '@phosphor-icons/core/assets/bold/minus-bold.svg';
import plusBold from '@phosphor-icons/core/assets/bold/plus-bold.svg';
import xBold from '@phosphor-icons/core/assets/bold/x-bold.svg';
import addressBookFill from '@phosphor-icons/core/assets/fill/address-book-fill.svg';
import bellFill from '@phosphor-icons/core/assets/fill/bell-fill.svg';
import briefcaseFill from '@phosphor-icons/core/assets/fill/briefcase-fill.svg';
import caretDownFill from '@phosphor-icons/core/assets/fill/caret-down-fill.svg';
import caretRightFill from '@phosphor-icons/core/assets/fill/caret-right-fill.svg';
import caretUpFill from '@phosphor-icons/core/assets/fill/caret-up-fill.svg';
import chatCircleDotsFill from '@phosphor-icons/core/assets/fill/chat-circle-dots-fill.svg';
import cherriesFill from '@phosphor-icons/core/assets/fill/cherries-fill.svg';
import crownSimpleFill from '@phosphor-icons/core/assets/fill/crown-simple-fill.svg';
import heartFill from '@phosphor-icons/core/assets/fill/heart-fill.svg';
import infoFill from '@phosphor-icons/core/assets/fill/info-fill.svg';
import newspaperFill from '@phosphor-icons/core/assets/fill/newspaper-fill.svg';
import numberCircleEightFill from '@phosphor-icons/core/assets/fill/number-circle-eight-fill.svg';
import receiptFill from '@phosphor-icons/core/assets/fill/receipt-fill.svg';
import soccerBallFill from '@phosphor-icons/core/assets/fill/soccer-ball-fill.svg';
import spadeFill from '@phosphor-icons/core/assets/fill/spade-fill.svg';
import speakerHighFill from '@phosphor-icons/core/assets/fill/speaker-high-fill.svg';
import squaresFourFill from '@phosphor-icons/core/assets/fill/squares-four-fill.svg';
import userFill from '@phosphor-icons/core/assets/fill/user-fill.svg';
import warningCircleFill from '@phosphor-icons/core/assets/fill/warning-circle-fill.svg';
import xCircleFill from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import addressBook from '@phosphor-icons/core/assets/regular/address-book.svg';
import arrowBendUpLeft from '@phosphor-icons/core/assets/regular/arrow-bend-up-left.svg';
import arrowBendUpRight from '@phosphor-icons/core/assets/regular/arrow-bend-up-right.svg';
import arrowCircleDown from '@phosphor-icons/core/assets/regular/arrow-circle-down.svg';
import arrowCircleUp from '@phosphor-icons/core/assets/regular/arrow-circle-up.svg';
import arrowClockwise from '@phosphor-icons/core/assets/regular/arrow-clockwise.svg';
import arrowLineDown from '@phosphor-icons/core/assets/regular/arrow-line-down.svg';
import arrowLineUp from '@phosphor-icons/core/assets/regular/arrow-line-up.svg';
import arrowUUpLeft from '@phosphor-icons/core/assets/regular/arrow-u-up-left.svg';
import arrowsLeftRight from '@phosphor-icons/core/assets/regular/arrows-left-right.svg';
import backspace from '@phosphor-icons/core/assets/regular/backspace.svg';
import bell from '@phosphor-icons/core/assets/regular/bell.svg';
import cameraPlus from '@phosphor-icons/core/assets/regular/camera-plus.svg';
import chartBar from '@phosphor-icons/core/assets/regular/chart-bar.svg';
import chatCircleDots from '@phosphor-icons/core/assets/regular/chat-circle-dots.svg';
import checkCircle from '@phosphor-icons/core/assets/regular/check-circle.svg';
import clipboardText from '@phosphor-icons/core/assets/regular/clipboard-text.svg';
import clockCounterClockwise from '@phosphor-icons/core/assets/regular/clock-counter-clockwise.svg';
import copySimple from '@phosphor-icons/core/assets/regular/copy-simple.svg';
import copy from '@phosphor-icons/core/assets/regular/copy.svg';
import downloadSimple from '@phosphor-icons/core/assets/regular/download-simple.svg';
import eyeClosed from '@phosphor-icons/core/assets/regular/eye-closed.svg';
import eye from '@phosphor-icons/core/assets/regular/eye.svg';
import gameController from '@phosphor-icons/core/assets/regular/game-controller.svg';
import gift from '@phosphor-icons/core/assets/regular/gift.svg';
import headset from '@phosphor-icons/core/assets/regular/headset.svg';
import lockSimple from '@phosphor-icons/core/assets/regular/lock-simple.svg';
import magnifyingGlass from '@phosphor-icons/core/assets/regular/magnifying-glass.svg';
import megaphone from '@phosphor-icons/core/assets/regular/megaphone.svg';
import notePencil from '@phosphor-icons/core/assets/regular/note-pencil.svg';
import paperPlaneTilt from '@phosphor-icons/core/assets/regular/paper-plane-tilt.svg';
import password from '@phosphor-icons/core/assets/regular/password.svg';
import pencilSimple from '@phosphor-icons/core/assets/regular/pencil-simple.svg';
import plusCircle from '@phosphor-icons/core/assets/regular/plus-circle.svg';
import qrCode from '@phosphor-icons/core/assets/regular/qr-code.svg';
import question from '@phosphor-icons/core/assets/regular/question.svg';
import receipt from '@phosphor-icons/core/assets/regular/receipt.svg';
import scan from '@phosphor-icons/core/assets/regular/scan.svg';
import textIndent from '@phosphor-icons/core/assets/regular/text-indent.svg';
import textOutdent from '@phosphor-icons/core/assets/regular/text-outdent.svg';
import trash from '@phosphor-icons/core/assets/regular/trash.svg';
import trayArrowDown from '@phosphor-icons/core/assets/regular/tray-arrow-down.svg';
import trayArrowUp from '@phosphor-icons/core/assets/regular/tray-arrow-up.svg';
import userFocus from '@phosphor-icons/core/assets/regular/user-focus.svg';
import userGear from '@phosphor-icons/core/assets/regular/user-gear.svg';
import user from '@phosphor-icons/core/assets/regular/user.svg';
import wallet from '@phosphor-icons/core/assets/regular/wallet.svg';
import xCircle from '@phosphor-icons/core/assets/regular/x-circle.svg';
import x from '@phosphor-icons/core/assets/regular/x.svg';
import flagCn from 'circle-flags/flags/cn.svg';
import flagId from 'circle-flags/flags/id.svg';
import flagMy from 'circle-flags/flags/my.svg';
import flagTh from 'circle-flags/flags/th.svg';
import flagUs from 'circle-flags/flags/us.svg';
import flagVn from 'circle-flags/flags/vn.svg';
import corner from '@assets/icons/corner.svg';
import markAgent from '@assets/icons/mark-agent.svg';
import markDormek from '@assets/icons/mark-dormek.svg';
import markHalvex from '@assets/icons/mark-halvex.svg';
import markKestov from '@assets/icons/mark-kestov.svg';
import markLnr from '@assets/icons/mark-lnr.svg';
import markPelvar from '@assets/icons/mark-pelvar.svg';
import markSotrel from '@assets/icons/mark-sotrel.svg';
import redPacket from '@assets/icons/red-packet.svg';
import wordDormek from '@assets/icons/word-dormek.svg';
import wordHalvex from '@assets/icons/word-halvex.svg';
import wordKestov from '@assets/icons/word-kestov.svg';
import wordLnr from '@assets/icons/word-lnr.svg';
import wordPelvar from '@assets/icons/word-pelvar.svg';
import wordYexa from '@assets/icons/word-yexa.svg';
import {coloured, withCircleClip, withMargin} from './svgText';

const DARK = '#2E3033';
const GREY = '#8D8F99';
const PALE = '#B2B6C2';
const WHITE = '#FFFFFF';
const RED = '#ED1C34';
const FOREST = '#2F6B0C';

const plain = (svg: string) => coloured(svg, DARK);
/** Arrows and crosses are shown at 12 to 20 points, where they cannot spare a margin. */
const small = (svg: string) => withMargin(plain(svg), -24);
/** The marks of the sign-in fields are shown at 32 points beside ordinary text. */
const field = (svg: string) => withMargin(plain(svg), 40);

/** Complete SVG documents, for `SvgIcon`. */
export const ICONS = {
  // Navigation and page controls
  vq_back: small(caretLeftBold),
  vq_nav_back: coloured(caretLeftBold, WHITE),
  vq_nav_close: small(xBold),
  vq_nav_edit: plain(notePencil),
  vq_nav_scan: plain(scan),
  vq_nav_add: plain(plusCircle),
  vq_nav_more: plain(dotsThreeBold),
  vq_close: small(xBold),
  vq_web_delete: plain(x),
  vq_more: plain(dotsThreeBold),
  vq_next: small(caretRightBold),

  // Tab bar
  vq_bar_contact: plain(addressBook),
  vq_bar_contact_tint: plain(addressBookFill),
  vq_bar_me: plain(user),
  vq_bar_me_tint: plain(userFill),
  vq_bar_msg: plain(chatCircleDots),
  vq_bar_msg_tint: plain(chatCircleDotsFill),
  vq_bar_system: plain(bell),
  vq_bar_system_tint: plain(bellFill),
  vq_bar_transfer: plain(receipt),
  vq_bar_transfer_tint: plain(receiptFill),
  vq_bar_logo_halvex: coloured(markHalvex, WHITE),

  // Centre menu
  vq_menu_active: plain(gift),
  vq_menu_code: plain(qrCode),
  vq_menu_game: plain(gameController),
  vq_menu_order: plain(clipboardText),
  vq_menu_transfer: plain(receipt),
  vq_menu_form: plain(chartBar),
  vq_memu_notice: plain(megaphone),

  // Brand marks, coloured for the round button of the tab bar
  vq_logo_icon_halvex: markHalvex,
  vq_logo_icon_kestov: markKestov,
  vq_logo_icon_pelvar: coloured(markPelvar, DARK),
  vq_logo_icon_dormek: coloured(markDormek, FOREST),
  vq_logo_icon_sotrel: coloured(markSotrel, WHITE),
  vq_logo_icon_yexa: wordYexa,
  vq_logo_icon_agent: coloured(markAgent, WHITE),
  vq_logo_icon_lnr: markLnr,

  // Word marks
  vq_logo_txt_halvex: wordHalvex,
  vq_logo_txt_kestov: wordKestov,
  vq_logo_txt_pelvar: wordPelvar,
  vq_logo_txt_dormek: wordDormek,
  vq_logo_txt_lnr: wordLnr,

  // Languages
  vq_lan_us: withCircleClip(flagUs),
  vq_lan_zh: withCircleClip(flagCn),
  vq_lan_my: withCircleClip(flagMy),
  vq_lan_th: withCircleClip(flagTh),
  vq_lan_id: withCircleClip(flagId),
  vq_lan_vi: withCircleClip(flagVn),

  // Game lobby
  vq_game_all: plain(squaresFourFill),
  vq_game_love: coloured(heartFill, RED),
  vq_game_live: plain(spadeFill),
  vq_game_slots: plain(cherriesFill),
  vq_game_sports: plain(soccerBallFill),
  vq_game_lottery: plain(numberCircleEightFill),
  vq_game_info: plain(newspaperFill),
  vq_game_record: plain(clockCounterClockwise),
  vq_guid_left: coloured(arrowBendUpLeft, WHITE),
  vq_guid_right: coloured(arrowBendUpRight, WHITE),
  vq_scroll_top: plain(arrowLineUp),
  vq_scroll_bottom: plain(arrowLineDown),

  // Wallet and red packets
  vq_currency_inout: plain(trayArrowDown),
  vq_currency_out: plain(trayArrowUp),
  vq_currency_transfer: plain(paperPlaneTilt),
  vq_exchange: plain(arrowsLeftRight),
  vq_wallet_exchange: coloured(arrowsDownUpBold, WHITE),
  vq_wallet_in: plain(wallet),
  vq_transfer_in: plain(arrowCircleDown),
  vq_transfer_out: plain(arrowCircleUp),
  vq_redbag: redPacket,
  vq_redbag_history: plain(clockCounterClockwise),
  vq_redbag_return: plain(arrowUUpLeft),
  vq_redbag_shortcode: plain(password),
  vq_angpao_close: plain(xCircle),
  vq_secure_on: plain(eye),
  vq_secure_off: plain(eyeClosed),

  // Forms and inputs
  vq_input_del: coloured(xCircleFill, PALE),
  vq_keyboard_del: plain(backspace),
  vq_drop_down: small(caretDownBold),
  vq_drop_sel: small(caretDownFill),
  vq_select: coloured(checkBold, WHITE),
  vq_sel_bank: corner,
  vq_right_sel: small(caretRightFill),
  vq_up_sel: small(caretUpFill),
  vq_pwd: field(lockSimple),
  vq_uid: field(user),
  vq_question: plain(question),
  vq_not_correct: small(xBold),
  vq_search: coloured(magnifyingGlass, GREY),
  vq_edit: plain(pencilSimple),
  vq_copy: plain(copy),
  vq_copy_fast: plain(copySimple),
  vq_upload_photo: plain(cameraPlus),
  vq_func_image: plain(downloadSimple),
  vq_referrer: plain(userFocus),
  vq_reset: plain(arrowClockwise),
  vq_slide_right: plain(arrowRightBold),
  vq_slide_fail: plain(xBold),

  // Status and notices
  vq_status_mark: plain(infoFill),
  vq_status_horn: plain(speakerHighFill),
  vq_status_warning: coloured(warningCircleFill, RED),
  vq_toast_success: coloured(checkCircle, WHITE),
  vq_toast_fail: coloured(xCircle, WHITE),
  vq_error: coloured(xCircleFill, RED),

  // People and groups
  vq_action_add: plain(plusCircle),
  vq_action_del: plain(trash),
  vq_action_chat: plain(chatCircleDots),
  vq_action_transfer: plain(paperPlaneTilt),
  vq_muc_add: plain(plusBold),
  vq_muc_reduce: plain(minusBold),
  vq_muc_admin: plain(userGear),
  vq_service_contact: plain(headset),
  vq_user_agent: plain(briefcaseFill),
  vq_user_player: plain(userFill),
  vq_user_sup: plain(crownSimpleFill),
  vq_side: plain(textIndent),
  vq_side_stow: plain(textOutdent),
};
