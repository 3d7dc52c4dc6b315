import type {LanguageCode} from './languageCodes';
import {shownLanguage} from './translator';

const LABELS = {
  avatar: {en: 'Avatar', zh: '头像', ms: 'Gambar profil', th: 'รูปโปรไฟล์', id: 'Foto profil', vi: 'Ảnh đại diện'},
  back: {en: 'Back', zh: '返回', ms: 'Kembali', th: 'ย้อนกลับ', id: 'Kembali', vi: 'Quay lại'},
  refresh: {en: 'Refresh', zh: '刷新', ms: 'Muat semula', th: 'รีเฟรช', id: 'Muat ulang', vi: 'Làm mới'},
} satisfies Record<string, Record<LanguageCode, string>>;

/** What a screen reader calls a control that shows no text, where the catalogue has no word for it. */
export const spokenLabel = (name: keyof typeof LABELS) => LABELS[name][shownLanguage()];
