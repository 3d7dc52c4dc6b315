const NOTICES = {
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
};

/** What only a browser has to say. The catalogue is out of the platform's reach. */
export function browserNotice(name: keyof typeof NOTICES): string {
  const texts: Record<string, string> = NOTICES[name];
  return texts[document.documentElement.lang] ?? NOTICES[name].en;
}
