import {SOUNDS} from '@/core/look/sounds';
import {soundPlayer} from '@/platform/media/sound';

export const NoticeSound = {playNoticeVoice: soundPlayer(SOUNDS.dindong)};
