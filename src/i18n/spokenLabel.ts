import type {LanguageCode} from './languageCodes';
import {shownLanguage} from './translator';

const LABELS = {
  avatar: {en: 'Avatar', zh: '头像', ms: 'Gambar profil', th: 'รูปโปรไฟล์', id: 'Foto profil', vi: 'Ảnh đại diện'},
  back: {en: 'Back', zh: '返回', ms: 'Kembali', th: 'ย้อนกลับ', id: 'Kembali', vi: 'Quay lại'},
  code: {
    en: 'My QR code',
    zh: '我的二维码',
    ms: 'Kod QR saya',
    th: 'คิวอาร์โค้ดของฉัน',
    id: 'Kode QR saya',
    vi: 'Mã QR của tôi',
  },
  offer: {en: 'Offer', zh: '活动', ms: 'Tawaran', th: 'โปรโมชัน', id: 'Penawaran', vi: 'Ưu đãi'},
  toTop: {en: 'To the top', zh: '回到顶部', ms: 'Ke atas', th: 'กลับด้านบน', id: 'Ke atas', vi: 'Lên đầu trang'},
  refresh: {en: 'Refresh', zh: '刷新', ms: 'Muat semula', th: 'รีเฟรช', id: 'Muat ulang', vi: 'Làm mới'},
} satisfies Record<string, Record<LanguageCode, string>>;

/** What a screen reader calls a control that shows no text, where the catalogue has no word for it. */
export const spokenLabel = (name: keyof typeof LABELS) => LABELS[name][shownLanguage()];
