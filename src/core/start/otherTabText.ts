import {shownLanguage, type LanguageCode} from '@/i18n';

const TEXTS: Record<LanguageCode, string> = {
  en: 'Close the other tab that shows this app.',
  zh: '请关闭正在显示本应用的其他标签页。',
  ms: 'Tutup tab lain yang memaparkan aplikasi ini.',
  th: 'กรุณาปิดแท็บอื่นที่เปิดแอปนี้อยู่',
  id: 'Tutup tab lain yang menampilkan aplikasi ini.',
  vi: 'Hãy đóng thẻ khác đang mở ứng dụng này.',
};

/** For the browser, where a second tab waits for the first. */
export const otherTabText = () => TEXTS[shownLanguage()];
