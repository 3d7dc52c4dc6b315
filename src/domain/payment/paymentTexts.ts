import {shownLanguage, type LanguageCode} from '@/i18n';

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
} satisfies Record<string, Record<LanguageCode, string>>;

export type PaymentTextName = keyof typeof TEXTS;

/** What the catalogue does not have. */
export const paymentText = (name: PaymentTextName) => TEXTS[name][shownLanguage()];
