import {inFull} from '@/components/money/moneyFormat';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {fillText, shownLanguage, type LanguageCode} from '@/i18n';

const TEXTS: Record<LanguageCode, string> = {
  en: 'This is your earlier order for $SUM$, which is still open. Please transfer that amount, or cancel the order first.',
  zh: '这是您之前的订单，金额为 $SUM$，尚未完成。请按此金额转账，或先取消该订单。',
  ms: 'Ini pesanan anda yang terdahulu sebanyak $SUM$, yang masih terbuka. Sila pindahkan amaun itu, atau batalkan pesanan dahulu.',
  th: 'นี่คือคำขอก่อนหน้าของคุณ ยอด $SUM$ ซึ่งยังไม่เสร็จสิ้น โปรดโอนตามยอดนี้ หรือยกเลิกคำขอก่อน',
  id: 'Ini pesanan Anda sebelumnya senilai $SUM$, yang masih terbuka. Silakan transfer nominal itu, atau batalkan pesanan dahulu.',
  vi: 'Đây là lệnh trước đó của bạn, trị giá $SUM$, vẫn chưa hoàn tất. Vui lòng chuyển đúng số tiền đó, hoặc hủy lệnh trước.',
};

/** Who has typed another amount would transfer that one. */
export const earlierOrderText = ({Currency, TransferAmount}: OrderDetail) =>
  fillText(TEXTS[shownLanguage()], {$SUM$: `${Currency ?? ''} ${inFull(TransferAmount, Currency)}`});
