import {inFull} from '@/components/money/moneyFormat';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {fillText, shownLanguage, type LanguageCode} from '@/i18n';

const TEXTS = {
  isOpen: {
    en: 'This is your earlier order for $SUM$, which is still open.',
    zh: '这是您之前的订单，金额为 $SUM$，尚未完成。',
    ms: 'Ini pesanan anda yang terdahulu sebanyak $SUM$, yang masih terbuka.',
    th: 'นี่คือคำขอก่อนหน้าของคุณ ยอด $SUM$ ซึ่งยังไม่เสร็จสิ้น',
    id: 'Ini pesanan Anda sebelumnya senilai $SUM$, yang masih terbuka.',
    vi: 'Đây là lệnh trước đó của bạn, trị giá $SUM$, vẫn chưa hoàn tất.',
  },
  advice: {
    en: 'Please transfer that amount, or cancel the order first.',
    zh: '请按此金额转账，或先取消该订单。',
    ms: 'Sila pindahkan amaun itu, atau batalkan pesanan dahulu.',
    th: 'โปรดโอนตามยอดนี้ หรือยกเลิกคำขอก่อน',
    id: 'Silakan transfer nominal itu, atau batalkan pesanan dahulu.',
    vi: 'Vui lòng chuyển đúng số tiền đó, hoặc hủy lệnh trước.',
  },
} satisfies Record<string, Record<LanguageCode, string>>;

/** Who has typed another amount would pay that one. */
export const earlierOrderText = ({Currency, TransferAmount}: OrderDetail) =>
  fillText(TEXTS.isOpen[shownLanguage()], {$SUM$: `${Currency ?? ''} ${inFull(TransferAmount, Currency)}`});

/** For an order that the user transfers himself, and can cancel. */
export const earlierOrderAdvice = () => TEXTS.advice[shownLanguage()];
