import {useContext, useEffect, useEffectEvent, useRef} from 'react';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';

/** Runs the step when a notice has told of a change of the account. Under another screen it waits until this one shows. */
export function useAccountChange(step: () => void) {
  const isCovered = useContext(CoveredContext);
  const hasMissed = useRef(false);
  const follow = useEffectEvent(step);
  useEffect(() => {
    const hear = () => {
      hasMissed.current = isCovered;
      if (!isCovered) follow();
    };
    if (hasMissed.current) hear();
    return onDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED, hear);
  }, [isCovered]);
}

/** The same for a screen that is a class. The user has not asked for the reading, and must not notice it. */
export function AccountWatcher({onChange}: {onChange: () => void}) {
  useAccountChange(onChange);
  return null;
}
