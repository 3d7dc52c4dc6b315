import type {PageLanguage} from '../device/pageLanguage.types';

const NOTICES: Record<'closed' | 'permission' | 'unsaved', Record<PageLanguage, string>> = {
  closed: {
    en: 'The app is closed. Reload the page to start it again.',
    zh: '应用已关闭。重新加载页面即可再次打开。',
    ms: 'Aplikasi telah ditutup. Muat semula halaman untuk membukanya semula.',
    th: 'ปิดแอปแล้ว โหลดหน้านี้ใหม่เพื่อเปิดอีกครั้ง',
    id: 'Aplikasi telah ditutup. Muat ulang halaman untuk membukanya lagi.',
    vi: 'Ứng dụng đã đóng. Tải lại trang để mở lại.',
  },
  permission: {
    en: 'Allow it in the site settings, beside the address bar.',
    zh: '请在地址栏旁的网站设置中允许。',
    ms: 'Benarkan dalam tetapan tapak, di sebelah bar alamat.',
    th: 'กรุณาอนุญาตในการตั้งค่าเว็บไซต์ข้างแถบที่อยู่',
    id: 'Izinkan di setelan situs, di samping bilah alamat.',
    vi: 'Hãy cho phép trong cài đặt trang web, cạnh thanh địa chỉ.',
  },
  unsaved: {
    en: 'The latest changes could not be saved. Free some storage, or they are lost when this page closes.',
    zh: '最新更改无法保存。请腾出存储空间，否则关闭此页面后会丢失。',
    ms: 'Perubahan terkini tidak dapat disimpan. Kosongkan storan, atau ia akan hilang apabila halaman ini ditutup.',
    th: 'บันทึกการเปลี่ยนแปลงล่าสุดไม่ได้ กรุณาเพิ่มพื้นที่ว่าง มิฉะนั้นข้อมูลจะหายเมื่อปิดหน้านี้',
    id: 'Perubahan terbaru tidak dapat disimpan. Kosongkan penyimpanan, atau perubahan akan hilang saat halaman ini ditutup.',
    vi: 'Không lưu được các thay đổi mới nhất. Hãy giải phóng bộ nhớ, nếu không chúng sẽ mất khi đóng trang này.',
  },
};

/** What only a browser has to say. The catalogue is out of the platform's reach. */
export function browserNotice(name: keyof typeof NOTICES): string {
  const texts: Record<string, string> = NOTICES[name];
  return texts[document.documentElement.lang] ?? NOTICES[name].en;
}
