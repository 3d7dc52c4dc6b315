import {Animation} from '@/platform/views/Animation';
import {SPOKES_ANIMATION} from './spokes';

/** The white spinning wheel, for dark grounds. */
export function LoadingAnimation({size = 40}: {size?: number}) {
  return <Animation source={SPOKES_ANIMATION} size={size} />;
}
