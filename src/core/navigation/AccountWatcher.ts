import {useContext, useEffect, useEffectEvent, useRef} from 'react';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';

type AccountWatcherProps = {onChange: () => void};

/**
 * Tells when a notice has told of a change of the account; under another screen it waits until this one shows. The user
 * has not asked for the reading, and must not notice it. It stands apart so that a cover does not draw the whole list.
 */
export function AccountWatcher({onChange}: AccountWatcherProps) {
  const isCovered = useContext(CoveredContext);
  const hasMissed = useRef(false);
  const report = useEffectEvent(onChange);
  useEffect(() => {
    const hear = () => {
      hasMissed.current = isCovered;
      if (!isCovered) report();
    };
    if (hasMissed.current) hear();
    return onDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED, hear);
  }, [isCovered]);
  return null;
}
