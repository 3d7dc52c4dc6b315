import {Toast} from '@/core/overlay/Toast';
import {shownLanguage, type LanguageCode} from '@/i18n';

const NO_APP: Record<LanguageCode, string> = {
  en: 'The app for this link is not installed on your phone.',
  zh: '您的手机未安装可打开此链接的应用。',
  ms: 'Aplikasi untuk pautan ini tidak dipasang pada telefon anda.',
  th: 'ไม่ได้ติดตั้งแอปสำหรับลิงก์นี้ในโทรศัพท์ของคุณ',
  id: 'Aplikasi untuk tautan ini tidak terpasang di ponsel Anda.',
  vi: 'Điện thoại của bạn chưa cài ứng dụng cho liên kết này.',
};

/** A page has asked for another app, such as that of the user's bank. */
export function tellOfMissingApp() {
  Toast.showError({title: NO_APP[shownLanguage()]});
}
