import {inFull} from '@/components/money/moneyFormat';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {fillText, shownLanguage, type LanguageCode} from '@/i18n';

type Texts = {isOpen: string; advice: string};

const TEXTS: Record<LanguageCode, Texts> = {
  en: {
    isOpen: 'This is your earlier order for $SUM$, which is still open.',
    advice: 'Please transfer that amount, or cancel the order first.',
  },
  zh: {isOpen: '这是您之前的订单，金额为 $SUM$，尚未完成。', advice: '请按此金额转账，或先取消该订单。'},
  ms: {
    isOpen: 'Ini pesanan anda yang terdahulu sebanyak $SUM$, yang masih terbuka.',
    advice: 'Sila pindahkan amaun itu, atau batalkan pesanan dahulu.',
  },
  th: {
    isOpen: 'นี่คือคำขอก่อนหน้าของคุณ ยอด $SUM$ ซึ่งยังไม่เสร็จสิ้น',
    advice: 'โปรดโอนตามยอดนี้ หรือยกเลิกคำขอก่อน',
  },
  id: {
    isOpen: 'Ini pesanan Anda sebelumnya senilai $SUM$, yang masih terbuka.',
    advice: 'Silakan transfer nominal itu, atau batalkan pesanan dahulu.',
  },
  vi: {
    isOpen: 'Đây là lệnh trước đó của bạn, trị giá $SUM$, vẫn chưa hoàn tất.',
    advice: 'Vui lòng chuyển đúng số tiền đó, hoặc hủy lệnh trước.',
  },
};

/** Who has typed another amount would pay that one. */
export const earlierOrderText = ({Currency, TransferAmount}: OrderDetail) =>
  fillText(TEXTS[shownLanguage()].isOpen, {$SUM$: `${Currency ?? ''} ${inFull(TransferAmount, Currency)}`});

/** For an order that the user transfers himself, and can cancel. */
export const earlierOrderAdvice = () => TEXTS[shownLanguage()].advice;
