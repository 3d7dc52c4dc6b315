import dindong from '@assets/audio/dindong.wav';
import {soundPlayer} from '@/platform/media/sound';

export const NoticeSound = {playNoticeVoice: soundPlayer(dindong)};
