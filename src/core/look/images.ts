import ic_browser from '@assets/img/appIcons/ic_browser.png';
import ic_caculator from '@assets/img/appIcons/ic_caculator.png';
import ic_calendar from '@assets/img/appIcons/ic_calendar.png';
import ic_camera from '@assets/img/appIcons/ic_camera.png';
import ic_clock from '@assets/img/appIcons/ic_clock.png';
import ic_dormek from '@assets/img/appIcons/ic_dormek.png';
import ic_halvexth from '@assets/img/appIcons/ic_halvexth.png';
import ic_launch from '@assets/img/appIcons/ic_launch.png';
import ic_launcher from '@assets/img/appIcons/ic_launcher.png';
import ic_pelvar from '@assets/img/appIcons/ic_pelvar.png';
import ic_ride from '@assets/img/appIcons/ic_ride.png';
import ic_social from '@assets/img/appIcons/ic_social.png';
import ic_sotrel from '@assets/img/appIcons/ic_sotrel.png';
import ic_store from '@assets/img/appIcons/ic_store.png';
import ic_translate from '@assets/img/appIcons/ic_translate.png';
import ic_video from '@assets/img/appIcons/ic_video.png';
import ic_yexa from '@assets/img/appIcons/ic_yexa.png';
import arrow_down from '@assets/img/icon/arrow_down.png';
import arrow_up from '@assets/img/icon/arrow_up.png';
import bar_center from '@assets/img/icon/bar_center.png';
import bar_item from '@assets/img/icon/bar_item.png';
import chat_no from '@assets/img/icon/chat_no.png';
import gameOut from '@assets/img/icon/gameOut.png';
import vq_angpao_bg from '@assets/img/icon/vq_angpao_bg.jpg';
import vq_angpao_zero from '@assets/img/icon/vq_angpao_zero.png';
import vq_avatar_default from '@assets/img/icon/vq_avatar_default.png';
import vq_bank_default from '@assets/img/icon/vq_bank_default.png';
import vq_bank_mark from '@assets/img/icon/vq_bank_mark.png';
import vq_bg_white from '@assets/img/icon/vq_bg_white.png';
import vq_currency_main from '@assets/img/icon/vq_currency_main.png';
import vq_empty from '@assets/img/icon/vq_empty.png';
import vq_friend_add from '@assets/img/icon/vq_friend_add.png';
import vq_game_charge from '@assets/img/icon/vq_game_charge.png';
import vq_game_comming from '@assets/img/icon/vq_game_comming.png';
import vq_game_matain from '@assets/img/icon/vq_game_matain.png';
import vq_game_playing from '@assets/img/icon/vq_game_playing.png';
import vq_image_default from '@assets/img/icon/vq_image_default.png';
import vq_image_load from '@assets/img/icon/vq_image_load.png';
import vq_image_upload from '@assets/img/icon/vq_image_upload.png';
import vq_maintain from '@assets/img/icon/vq_maintain.png';
import vq_mark_agent from '@assets/img/icon/vq_mark_agent.png';
import vq_mark_dormek from '@assets/img/icon/vq_mark_dormek.png';
import vq_mark_gold from '@assets/img/icon/vq_mark_gold.png';
import vq_mark_halvex from '@assets/img/icon/vq_mark_halvex.png';
import vq_mark_kestov from '@assets/img/icon/vq_mark_kestov.png';
import vq_mark_pelvar from '@assets/img/icon/vq_mark_pelvar.png';
import vq_mark_silver from '@assets/img/icon/vq_mark_silver.png';
import vq_mark_sotrel from '@assets/img/icon/vq_mark_sotrel.png';
import vq_mark_yexa from '@assets/img/icon/vq_mark_yexa.png';
import vq_msg_red from '@assets/img/icon/vq_msg_red.png';
import vq_msg_system from '@assets/img/icon/vq_msg_system.png';
import vq_msg_transfer from '@assets/img/icon/vq_msg_transfer.png';
import vq_muc_admin from '@assets/img/icon/vq_muc_admin.png';
import vq_muc_manager from '@assets/img/icon/vq_muc_manager.png';
import vq_no_search_result from '@assets/img/icon/vq_no_search_result.png';
import vq_notice_time from '@assets/img/icon/vq_notice_time.png';
import vq_order_cancel from '@assets/img/icon/vq_order_cancel.png';
import vq_order_examine from '@assets/img/icon/vq_order_examine.png';
import vq_order_justment from '@assets/img/icon/vq_order_justment.png';
import vq_order_new from '@assets/img/icon/vq_order_new.png';
import vq_order_plus from '@assets/img/icon/vq_order_plus.png';
import vq_order_upload_success from '@assets/img/icon/vq_order_upload_success.png';
import vq_order_upload_wait from '@assets/img/icon/vq_order_upload_wait.png';
import vq_order_wait from '@assets/img/icon/vq_order_wait.png';
import vq_status_alert from '@assets/img/icon/vq_status_alert.png';
import vq_status_anomaly from '@assets/img/icon/vq_status_anomaly.png';
import vq_status_fail from '@assets/img/icon/vq_status_fail.png';
import vq_status_success from '@assets/img/icon/vq_status_success.png';
import vq_status_wait from '@assets/img/icon/vq_status_wait.png';
import vq_status_warn from '@assets/img/icon/vq_status_warn.png';
import vq_system_agent from '@assets/img/icon/vq_system_agent.png';
import vq_system_dormek from '@assets/img/icon/vq_system_dormek.png';
import vq_system_kestov from '@assets/img/icon/vq_system_kestov.png';
import vq_system_line_reward from '@assets/img/icon/vq_system_line_reward.png';
import vq_system_order from '@assets/img/icon/vq_system_order.png';
import vq_system_pelvar from '@assets/img/icon/vq_system_pelvar.png';
import vq_system_plaform from '@assets/img/icon/vq_system_plaform.png';
import vq_system_reward from '@assets/img/icon/vq_system_reward.png';
import vq_system_service from '@assets/img/icon/vq_system_service.png';
import vq_system_sotrel from '@assets/img/icon/vq_system_sotrel.png';
import vq_system_transfer from '@assets/img/icon/vq_system_transfer.png';
import vq_system_yexa from '@assets/img/icon/vq_system_yexa.png';
import vq_tool_add_points from '@assets/img/icon/vq_tool_add_points.png';
import vq_tool_angpao from '@assets/img/icon/vq_tool_angpao.png';
import vq_tool_bank from '@assets/img/icon/vq_tool_bank.png';
import vq_tool_credit from '@assets/img/icon/vq_tool_credit.png';
import vq_tool_game from '@assets/img/icon/vq_tool_game.png';
import vq_tool_my_add_points from '@assets/img/icon/vq_tool_my_add_points.png';
import vq_tool_my_subtract_points from '@assets/img/icon/vq_tool_my_subtract_points.png';
import vq_tool_service from '@assets/img/icon/vq_tool_service.png';
import vq_tool_setting from '@assets/img/icon/vq_tool_setting.png';
import vq_tool_subtract_points from '@assets/img/icon/vq_tool_subtract_points.png';
import vq_tool_transfer from '@assets/img/icon/vq_tool_transfer.png';
import vq_tool_withdraw from '@assets/img/icon/vq_tool_withdraw.png';
import vq_transfer_allpay_gray from '@assets/img/icon/vq_transfer_allpay_gray.png';
import vq_transfer_allpay_in from '@assets/img/icon/vq_transfer_allpay_in.png';
import vq_transfer_bank_gray from '@assets/img/icon/vq_transfer_bank_gray.png';
import vq_transfer_bank_in from '@assets/img/icon/vq_transfer_bank_in.png';
import vq_transfer_exchange from '@assets/img/icon/vq_transfer_exchange.png';
import vq_transfer_ezpay_gray from '@assets/img/icon/vq_transfer_ezpay_gray.png';
import vq_transfer_ezpay_in from '@assets/img/icon/vq_transfer_ezpay_in.png';
import vq_transfer_fail from '@assets/img/icon/vq_transfer_fail.png';
import vq_transfer_fast_gray from '@assets/img/icon/vq_transfer_fast_gray.png';
import vq_transfer_fast_in from '@assets/img/icon/vq_transfer_fast_in.png';
import vq_transfer_fpx from '@assets/img/icon/vq_transfer_fpx.png';
import vq_transfer_fpx_gray from '@assets/img/icon/vq_transfer_fpx_gray.png';
import vq_transfer_lucky_gray from '@assets/img/icon/vq_transfer_lucky_gray.png';
import vq_transfer_lucky_in from '@assets/img/icon/vq_transfer_lucky_in.png';
import vq_transfer_out from '@assets/img/icon/vq_transfer_out.png';
import vq_transfer_out_gray from '@assets/img/icon/vq_transfer_out_gray.png';
import vq_transfer_s99_gray from '@assets/img/icon/vq_transfer_s99_gray.png';
import vq_transfer_s99_in from '@assets/img/icon/vq_transfer_s99_in.png';
import vq_transfer_success from '@assets/img/icon/vq_transfer_success.png';
import vq_transfer_tng from '@assets/img/icon/vq_transfer_tng.png';
import vq_transfer_tng_gray from '@assets/img/icon/vq_transfer_tng_gray.png';
import vq_transfer_usdt_gray from '@assets/img/icon/vq_transfer_usdt_gray.png';
import vq_transfer_usdt_in from '@assets/img/icon/vq_transfer_usdt_in.png';
import vq_upload_fail from '@assets/img/icon/vq_upload_fail.png';
import vq_vip from '@assets/img/icon/vq_vip.png';
import vq_wallet_bg from '@assets/img/icon/vq_wallet_bg.png';
import vq_splash_dormek from '@assets/img/splash/vq_splash_dormek.png';
import vq_splash_halvex from '@assets/img/splash/vq_splash_halvex.png';
import vq_splash_kestov from '@assets/img/splash/vq_splash_kestov.png';
import vq_splash_pelvar from '@assets/img/splash/vq_splash_pelvar.png';
import vq_splash_sotrel from '@assets/img/splash/vq_splash_sotrel.png';
import vq_splash_yexa from '@assets/img/splash/vq_splash_yexa.png';
import hv_qz from '@assets/img/transaction/hv_qz.png';

/** The built-in pictures, as image sources. Most hold three pixels a point, so give the image view a size. */
export const IMAGES = {
  ic_browser,
  ic_caculator,
  ic_calendar,
  ic_camera,
  ic_clock,
  ic_dormek,
  ic_halvexth,
  ic_launch,
  ic_launcher,
  ic_pelvar,
  ic_ride,
  ic_social,
  ic_sotrel,
  ic_store,
  ic_translate,
  ic_video,
  ic_yexa,
  arrow_down,
  arrow_up,
  bar_center,
  bar_item,
  chat_no,
  gameOut,
  vq_angpao_bg,
  vq_angpao_zero,
  vq_avatar_default,
  vq_bank_default,
  vq_bank_mark,
  vq_bg_white,
  vq_currency_main,
  vq_empty,
  vq_friend_add,
  vq_game_charge,
  vq_game_comming,
  vq_game_matain,
  vq_game_playing,
  vq_image_default,
  vq_image_load,
  vq_image_upload,
  vq_maintain,
  vq_mark_agent,
  vq_mark_dormek,
  vq_mark_gold,
  vq_mark_halvex,
  vq_mark_kestov,
  vq_mark_pelvar,
  vq_mark_silver,
  vq_mark_sotrel,
  vq_mark_yexa,
  vq_msg_red,
  vq_msg_system,
  vq_msg_transfer,
  vq_muc_admin,
  vq_muc_manager,
  vq_no_search_result,
  vq_notice_time,
  vq_order_cancel,
  vq_order_examine,
  vq_order_justment,
  vq_order_new,
  vq_order_plus,
  vq_order_upload_success,
  vq_order_upload_wait,
  vq_order_wait,
  vq_status_alert,
  vq_status_anomaly,
  vq_status_fail,
  vq_status_success,
  vq_status_wait,
  vq_status_warn,
  vq_system_agent,
  vq_system_dormek,
  vq_system_kestov,
  vq_system_line_reward,
  vq_system_order,
  vq_system_pelvar,
  vq_system_plaform,
  vq_system_reward,
  vq_system_service,
  vq_system_sotrel,
  vq_system_transfer,
  vq_system_yexa,
  vq_tool_add_points,
  vq_tool_angpao,
  vq_tool_bank,
  vq_tool_credit,
  vq_tool_game,
  vq_tool_my_add_points,
  vq_tool_my_subtract_points,
  vq_tool_service,
  vq_tool_setting,
  vq_tool_subtract_points,
  vq_tool_transfer,
  vq_tool_withdraw,
  vq_transfer_allpay_gray,
  vq_transfer_allpay_in,
  vq_transfer_bank_gray,
  vq_transfer_bank_in,
  vq_transfer_exchange,
  vq_transfer_ezpay_gray,
  vq_transfer_ezpay_in,
  vq_transfer_fail,
  vq_transfer_fast_gray,
  vq_transfer_fast_in,
  vq_transfer_fpx_gray,
  vq_transfer_fpx,
  vq_transfer_lucky_gray,
  vq_transfer_lucky_in,
  vq_transfer_out_gray,
  vq_transfer_out,
  vq_transfer_s99_gray,
  vq_transfer_s99_in,
  vq_transfer_success,
  vq_transfer_tng_gray,
  vq_transfer_tng,
  vq_transfer_usdt_gray,
  vq_transfer_usdt_in,
  vq_upload_fail,
  vq_vip,
  vq_wallet_bg,
  vq_splash_dormek,
  vq_splash_halvex,
  vq_splash_kestov,
  vq_splash_pelvar,
  vq_splash_sotrel,
  vq_splash_yexa,
  hv_qz,
};

export type ImageName = keyof typeof IMAGES;
