import {useEffect, useEffectEvent} from 'react';
import {onBackButton} from '@/platform/device/backButton';

/**
 * While `active`, takes the back button before all that became active earlier.
 * The press goes on to those only if `pressed` returns false.
 */
export function useBackButton(active: boolean, pressed: () => boolean | void) {
  const takePress = useEffectEvent(() => pressed() !== false);
  useEffect(() => (active ? onBackButton(() => takePress()) : undefined), [active]);
}
