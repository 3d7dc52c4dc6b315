import {soundPlayer} from '@/platform/media/sound';
import dindong from '@assets/audio/dindong.wav';

export const NoticeSound = {playNoticeVoice: soundPlayer(dindong)};
