import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {shownLanguage, type LanguageCode} from '@/i18n';

type Texts<Name extends string> = Record<Name, Record<LanguageCode, string>>;

const TEXTS = {
  mayBePaid: {
    en: 'The payment may have gone through all the same. Please look in your records before you pay again.',
    zh: '付款可能已经成功。再次付款前，请先查看您的记录。',
    ms: 'Bayaran mungkin telah berjaya. Sila semak rekod anda sebelum membayar semula.',
    th: 'การชำระเงินอาจสำเร็จแล้ว โปรดตรวจสอบรายการของคุณก่อนชำระอีกครั้ง',
    id: 'Pembayaran mungkin sudah berhasil. Periksa catatan Anda sebelum membayar lagi.',
    vi: 'Giao dịch có thể đã thành công. Vui lòng kiểm tra lịch sử trước khi thanh toán lại.',
  },
  payAgain: {
    en: 'Your last payment may have gone through. Do you want to pay again?',
    zh: '您上一笔付款可能已经成功。确定要再次付款吗？',
    ms: 'Bayaran terakhir anda mungkin telah berjaya. Adakah anda mahu membayar sekali lagi?',
    th: 'การชำระเงินครั้งล่าสุดของคุณอาจสำเร็จแล้ว ต้องการชำระอีกครั้งหรือไม่',
    id: 'Pembayaran terakhir Anda mungkin sudah berhasil. Ingin membayar lagi?',
    vi: 'Giao dịch trước của bạn có thể đã thành công. Bạn có muốn thanh toán lại không?',
  },
  cannotTell: {
    en: "We can't check at the moment whether your last payment went through. Please look in your records. Do you want to pay again?",
    zh: '目前无法确认您上一笔付款是否成功，请先查看您的记录。确定要再次付款吗？',
    ms: 'Kami tidak dapat menyemak buat masa ini sama ada bayaran terakhir anda berjaya. Sila semak rekod anda. Adakah anda mahu membayar sekali lagi?',
    th: 'ขณะนี้ไม่สามารถตรวจสอบได้ว่าการชำระเงินครั้งล่าสุดของคุณสำเร็จหรือไม่ โปรดดูในรายการของคุณ ต้องการชำระอีกครั้งหรือไม่',
    id: 'Saat ini kami tidak dapat memeriksa apakah pembayaran terakhir Anda berhasil. Periksa catatan Anda. Ingin membayar lagi?',
    vi: 'Hiện chưa thể kiểm tra giao dịch trước của bạn đã thành công hay chưa. Vui lòng xem lịch sử của bạn. Bạn có muốn thanh toán lại không?',
  },
  earlier: {
    en: 'This is your earlier payment. It went through.',
    zh: '这是您之前的付款，已成功。',
    ms: 'Ini ialah bayaran anda yang terdahulu. Ia telah berjaya.',
    th: 'นี่คือการชำระเงินครั้งก่อนของคุณ ซึ่งสำเร็จแล้ว',
    id: 'Ini pembayaran Anda sebelumnya. Pembayaran itu berhasil.',
    vi: 'Đây là giao dịch trước của bạn. Giao dịch đó đã thành công.',
  },
} satisfies Texts<string>;

export type PaymentTextName = keyof typeof TEXTS;

/** For a member who gives a new player his first credit. */
const PLAYER_TEXTS: Texts<PaymentTextName> = {
  mayBePaid: {
    en: 'The player may have been created all the same. Please look in your list of players before you try again.',
    zh: '玩家可能已经创建成功。再次尝试前，请先查看您的玩家列表。',
    ms: 'Pemain mungkin telah dicipta. Sila semak senarai pemain anda sebelum mencuba semula.',
    th: 'ผู้เล่นอาจถูกสร้างแล้ว โปรดตรวจสอบรายชื่อผู้เล่นของคุณก่อนลองอีกครั้ง',
    id: 'Pemain mungkin sudah dibuat. Periksa daftar pemain Anda sebelum mencoba lagi.',
    vi: 'Người chơi có thể đã được tạo. Vui lòng kiểm tra danh sách người chơi trước khi thử lại.',
  },
  payAgain: {
    en: 'Your last player may have been created. Do you want to create another one?',
    zh: '您上一个玩家可能已经创建成功。确定要再创建一个吗？',
    ms: 'Pemain terakhir anda mungkin telah dicipta. Adakah anda mahu mencipta seorang lagi?',
    th: 'ผู้เล่นคนล่าสุดของคุณอาจถูกสร้างแล้ว ต้องการสร้างอีกคนหรือไม่',
    id: 'Pemain terakhir Anda mungkin sudah dibuat. Ingin membuat satu lagi?',
    vi: 'Người chơi trước của bạn có thể đã được tạo. Bạn có muốn tạo thêm một người nữa không?',
  },
  cannotTell: {
    en: "We can't check at the moment whether your last player was created. Please look in your list of players. Do you want to create another one?",
    zh: '目前无法确认您上一个玩家是否创建成功，请先查看您的玩家列表。确定要再创建一个吗？',
    ms: 'Kami tidak dapat menyemak buat masa ini sama ada pemain terakhir anda telah dicipta. Sila semak senarai pemain anda. Adakah anda mahu mencipta seorang lagi?',
    th: 'ขณะนี้ไม่สามารถตรวจสอบได้ว่าผู้เล่นคนล่าสุดของคุณถูกสร้างแล้วหรือไม่ โปรดดูในรายชื่อผู้เล่นของคุณ ต้องการสร้างอีกคนหรือไม่',
    id: 'Saat ini kami tidak dapat memeriksa apakah pemain terakhir Anda sudah dibuat. Periksa daftar pemain Anda. Ingin membuat satu lagi?',
    vi: 'Hiện chưa thể kiểm tra người chơi trước của bạn đã được tạo hay chưa. Vui lòng xem danh sách người chơi. Bạn có muốn tạo thêm một người nữa không?',
  },
  earlier: {
    en: 'This is your earlier player, who was created.',
    zh: '这是您之前创建的玩家，已创建成功。',
    ms: 'Ini ialah pemain anda yang terdahulu, yang telah dicipta.',
    th: 'นี่คือผู้เล่นที่คุณสร้างไว้ก่อนหน้า ซึ่งสร้างสำเร็จแล้ว',
    id: 'Ini pemain Anda sebelumnya, yang sudah dibuat.',
    vi: 'Đây là người chơi trước của bạn, đã được tạo.',
  },
};

/** What the catalogue does not have. Of most kinds the texts speak alike. */
export const paymentText = (name: PaymentTextName, kind?: ApiPath) =>
  (kind === API_PATHS.API_CREDIT_CREATE_PLAYER ? PLAYER_TEXTS : TEXTS)[name][shownLanguage()];
