import {shownLanguage, type LanguageCode} from '@/i18n';

const TEXTS = {
  send: {en: 'Send', zh: '发送', ms: 'Hantar', th: 'ส่ง', id: 'Kirim', vi: 'Gửi'},
  message: {en: 'Message', zh: '消息', ms: 'Mesej', th: 'ข้อความ', id: 'Pesan', vi: 'Tin nhắn'},
  picture: {en: 'Picture', zh: '图片', ms: 'Gambar', th: 'รูปภาพ', id: 'Gambar', vi: 'Hình ảnh'},
  emoji: {en: 'Emoji', zh: '表情', ms: 'Emoji', th: 'อีโมจิ', id: 'Emoji', vi: 'Biểu tượng cảm xúc'},
  keyboard: {en: 'Keyboard', zh: '键盘', ms: 'Papan kekunci', th: 'แป้นพิมพ์', id: 'Papan ketik', vi: 'Bàn phím'},
  holdToTalk: {
    en: 'Hold to talk',
    zh: '按住 说话',
    ms: 'Tahan untuk bercakap',
    th: 'กดค้างเพื่อพูด',
    id: 'Tahan untuk bicara',
    vi: 'Giữ để nói',
  },
  releaseToSend: {
    en: 'Release to send',
    zh: '松开 发送',
    ms: 'Lepas untuk hantar',
    th: 'ปล่อยเพื่อส่ง',
    id: 'Lepas untuk kirim',
    vi: 'Thả để gửi',
  },
  slideToCancel: {
    en: 'Slide up to cancel',
    zh: '手指上滑，取消发送',
    ms: 'Leret ke atas untuk batal',
    th: 'เลื่อนขึ้นเพื่อยกเลิก',
    id: 'Geser ke atas untuk batal',
    vi: 'Vuốt lên để hủy',
  },
  releaseToCancel: {
    en: 'Release to cancel',
    zh: '松开手指，取消发送',
    ms: 'Lepas untuk batal',
    th: 'ปล่อยเพื่อยกเลิก',
    id: 'Lepas untuk batal',
    vi: 'Thả để hủy',
  },
  tooShort: {
    en: 'The recording is too short',
    zh: '说话时间太短',
    ms: 'Rakaman terlalu pendek',
    th: 'ข้อความเสียงสั้นเกินไป',
    id: 'Rekaman terlalu pendek',
    vi: 'Bản ghi âm quá ngắn',
  },
  noMicrophone: {
    en: 'The microphone cannot be used',
    zh: '无法使用麦克风',
    ms: 'Mikrofon tidak dapat digunakan',
    th: 'ไม่สามารถใช้ไมโครโฟนได้',
    id: 'Mikrofon tidak dapat digunakan',
    vi: 'Không thể sử dụng micrô',
  },
  allowMicrophone: {
    en: 'Voice messages need the microphone. Please allow it in the phone settings',
    zh: '发送语音需要麦克风权限，请在手机设置中开启',
    ms: 'Mesej suara memerlukan mikrofon. Sila benarkan dalam tetapan telefon',
    th: 'ข้อความเสียงต้องใช้ไมโครโฟน โปรดอนุญาตในการตั้งค่าโทรศัพท์',
    id: 'Pesan suara memerlukan mikrofon. Izinkan di pengaturan ponsel',
    vi: 'Tin nhắn thoại cần micrô. Vui lòng cho phép trong cài đặt điện thoại',
  },
  allowCamera: {
    en: 'Taking a picture needs the camera. Please allow it in the phone settings',
    zh: '拍照需要相机权限，请在手机设置中开启',
    ms: 'Mengambil gambar memerlukan kamera. Sila benarkan dalam tetapan telefon',
    th: 'การถ่ายภาพต้องใช้กล้อง โปรดอนุญาตในการตั้งค่าโทรศัพท์',
    id: 'Mengambil foto memerlukan kamera. Izinkan di pengaturan ponsel',
    vi: 'Chụp ảnh cần máy ảnh. Vui lòng cho phép trong cài đặt điện thoại',
  },
  sending: {en: 'Sending', zh: '发送中', ms: 'Menghantar', th: 'กำลังส่ง', id: 'Mengirim', vi: 'Đang gửi'},
} satisfies Record<string, Record<LanguageCode, string>>;

/** The words of the list and the input bar, which the catalogue does not have. */
export const roomText = (name: keyof typeof TEXTS) => TEXTS[name][shownLanguage()];
