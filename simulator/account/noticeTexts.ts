import type {LanguageCode} from '../../src/i18n/languageCodes';

/** What the back office has written for single screens, by the `Type` that they ask for. */
export const NOTICE_TEXTS: Partial<Record<string, Record<LanguageCode, string>>> = {
  3: {
    en: '1. Transfer from a bank account in your own name.\n2. Pay exactly the amount of your order.\n3. Upload a picture of the receipt.',
    zh: '1. 请使用本人名下的银行账户转账。\n2. 转账金额须与订单金额一致。\n3. 请上传转账凭证。',
    ms: '1. Pindahkan dari akaun bank atas nama anda sendiri.\n2. Bayar jumlah pesanan dengan tepat.\n3. Muat naik gambar resit.',
    th: '1. โอนจากบัญชีธนาคารที่เป็นชื่อของคุณเอง\n2. โอนให้ตรงกับยอดในคำขอ\n3. อัปโหลดรูปสลิป',
    id: '1. Transfer dari rekening bank atas nama Anda sendiri.\n2. Bayar tepat sesuai nominal pesanan.\n3. Unggah gambar bukti transfer.',
    vi: '1. Chuyển từ tài khoản ngân hàng chính chủ.\n2. Chuyển đúng số tiền của lệnh.\n3. Tải lên ảnh biên lai.',
  },
  4: {
    en: 'Name another account of yours that is verified, with its holder and account number. The code goes to that account.',
    zh: '请填写您另一个已实名的账号及其持有人和银行账号。验证码将发送至该账号。',
    ms: 'Nyatakan akaun anda yang lain yang telah disahkan, dengan nama pemegang dan nombor akaunnya. Kod dihantar ke akaun itu.',
    th: 'ระบุบัญชีอื่นของคุณที่ยืนยันตัวตนแล้ว พร้อมชื่อและเลขที่บัญชี รหัสจะส่งไปยังบัญชีนั้น',
    id: 'Sebutkan akun Anda yang lain yang sudah terverifikasi, beserta nama pemilik dan nomor rekeningnya. Kode dikirim ke akun itu.',
    vi: 'Nhập một tài khoản khác đã xác thực của bạn, cùng tên chủ và số tài khoản. Mã sẽ được gửi đến tài khoản đó.',
  },
  7: {
    en: 'Your details need a closer look. Please contact customer service.',
    zh: '您的资料需要进一步核实，请联系客服。',
    ms: 'Maklumat anda perlu disemak lanjut. Sila hubungi khidmat pelanggan.',
    th: 'ข้อมูลของคุณต้องตรวจสอบเพิ่มเติม กรุณาติดต่อฝ่ายบริการลูกค้า',
    id: 'Data Anda perlu diperiksa lebih lanjut. Silakan hubungi layanan pelanggan.',
    vi: 'Thông tin của bạn cần được kiểm tra thêm. Vui lòng liên hệ bộ phận hỗ trợ.',
  },
  8: {
    en: 'Rates follow the market. An exchange cannot be undone.',
    zh: '汇率随市场浮动，兑换后无法撤销。',
    ms: 'Kadar mengikut pasaran. Pertukaran tidak boleh dibatalkan.',
    th: 'อัตราเป็นไปตามตลาด เมื่อแลกเงินแล้วจะยกเลิกไม่ได้',
    id: 'Kurs mengikuti pasar. Penukaran tidak dapat dibatalkan.',
    vi: 'Tỷ giá theo thị trường. Quy đổi xong không thể hoàn tác.',
  },
  9: {
    en: 'Check the network and the address: USDT that goes astray cannot be brought back.',
    zh: '请核对网络和地址：转错的USDT无法找回。',
    ms: 'Semak rangkaian dan alamat: USDT yang tersalah hantar tidak boleh dikembalikan.',
    th: 'ตรวจสอบเครือข่ายและที่อยู่ USDT ที่โอนผิดจะเรียกคืนไม่ได้',
    id: 'Periksa jaringan dan alamat: USDT yang salah kirim tidak dapat dikembalikan.',
    vi: 'Hãy kiểm tra mạng và địa chỉ: USDT gửi nhầm không thể lấy lại.',
  },
  10: {
    en: 'Scan this code with the app to claim the Ang Pao.',
    zh: '用本应用扫描此二维码即可领取红包。',
    ms: 'Imbas kod ini dengan aplikasi untuk menuntut Ang Pao.',
    th: 'สแกนโค้ดนี้ด้วยแอปเพื่อรับอั่งเปา',
    id: 'Pindai kode ini dengan aplikasi untuk mengambil angpao.',
    vi: 'Quét mã này bằng ứng dụng để nhận lì xì.',
  },
};
