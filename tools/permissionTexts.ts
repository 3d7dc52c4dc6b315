import type {LanguageCode} from '../src/i18n/languageCodes';

type Reasons = {camera: string; microphone: string; photos: string; savePhotos: string};

/** Why the app asks for a permission, as iOS shows it in its own question. The phone's language decides, not the app's. */
export const ENGLISH_REASONS: Reasons = {
  camera: 'The camera scans QR codes and takes pictures that you send.',
  microphone: 'The microphone is used only while you record a voice message or a video to send.',
  photos: 'You choose pictures from your album to send or to show in your profile.',
  savePhotos: 'QR codes and pictures are saved to your album.',
};

const TRANSLATED: Record<Exclude<LanguageCode, 'en'>, Reasons> = {
  zh: {
    camera: '相机用于扫描二维码，以及拍摄您要发送的图片。',
    microphone: '麦克风仅在您录制要发送的语音或视频时使用。',
    photos: '您可从相册选择图片，用于发送或展示在个人资料中。',
    savePhotos: '二维码和图片会保存到您的相册。',
  },
  ms: {
    camera: 'Kamera digunakan untuk mengimbas kod QR dan mengambil gambar yang anda hantar.',
    microphone: 'Mikrofon digunakan hanya semasa anda merakam mesej suara atau video untuk dihantar.',
    photos: 'Anda memilih gambar daripada album untuk dihantar atau dipaparkan pada profil anda.',
    savePhotos: 'Kod QR dan gambar disimpan ke album anda.',
  },
  th: {
    camera: 'กล้องใช้สแกน QR โค้ดและถ่ายรูปที่คุณส่ง',
    microphone: 'ไมโครโฟนใช้เฉพาะขณะที่คุณบันทึกข้อความเสียงหรือวิดีโอเพื่อส่งเท่านั้น',
    photos: 'คุณเลือกรูปจากอัลบั้มเพื่อส่งหรือแสดงในโปรไฟล์',
    savePhotos: 'QR โค้ดและรูปภาพจะบันทึกลงในอัลบั้มของคุณ',
  },
  id: {
    camera: 'Kamera digunakan untuk memindai kode QR dan mengambil foto yang Anda kirim.',
    microphone: 'Mikrofon hanya digunakan saat Anda merekam pesan suara atau video untuk dikirim.',
    photos: 'Anda memilih gambar dari galeri untuk dikirim atau ditampilkan di profil.',
    savePhotos: 'Kode QR dan gambar disimpan ke galeri Anda.',
  },
  vi: {
    camera: 'Máy ảnh dùng để quét mã QR và chụp ảnh bạn gửi đi.',
    microphone: 'Micrô chỉ được dùng khi bạn ghi tin nhắn thoại hoặc quay video để gửi.',
    photos: 'Bạn chọn ảnh trong thư viện để gửi hoặc hiển thị trên hồ sơ.',
    savePhotos: 'Mã QR và ảnh được lưu vào thư viện ảnh của bạn.',
  },
};

const inInfoList = ({camera, microphone, photos, savePhotos}: Reasons) => ({
  ios: {
    NSCameraUsageDescription: camera,
    NSMicrophoneUsageDescription: microphone,
    NSPhotoLibraryUsageDescription: photos,
    NSPhotoLibraryAddUsageDescription: savePhotos,
  },
});

const {zh, ...others} = TRANSLATED;

/** iOS takes these for the languages that the app speaks. */
export const permissionLocales = Object.fromEntries(
  Object.entries({en: ENGLISH_REASONS, 'zh-Hans': zh, ...others}).map(([language, reasons]) => [
    language,
    inInfoList(reasons),
  ]),
);
