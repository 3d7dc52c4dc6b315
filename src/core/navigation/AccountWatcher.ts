import {useContext, useEffect, useEffectEvent, useRef} from 'react';
import type {QUIETLY} from '@/core/network/showFailure';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';

type AccountWatcherProps = {
  /** Reads again what the screen shows. The user has not asked for it: it takes the manner that it is given. */
  onChange: (quietly: typeof QUIETLY) => void;
  /** Reads also when the user comes back to the screen, as from a page on which he may have paid. */
  alsoOnReturn?: boolean;
};

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 30_000;

/**
 * Keeps a screen true to the account: a notice may have told of a change, or the app was away and has heard of none.
 * Under another screen the reading waits until this one shows, and one that fails is repeated until it has succeeded.
 * It stands apart so that a cover does not draw the whole list.
 */
export function AccountWatcher({onChange, alsoOnReturn = false}: AccountWatcherProps) {
  const isCovered = useContext(CoveredContext);
  const isDue = useRef(false);
  const report = useEffectEvent(onChange);
  useEffect(() => {
    let retry: ReturnType<typeof setTimeout>;
    let isShown = !isCovered;
    const read = (pause = FIRST_PAUSE_MS) => {
      clearTimeout(retry);
      isDue.current = !isShown;
      if (!isShown) return;
      const failCatch = () => {
        isDue.current = true;
        clearTimeout(retry);
        if (isShown) retry = setTimeout(read, pause, Math.min(pause * 2, LONGEST_PAUSE_MS));
      };
      report({loading: false, failCatch});
    };
    if (isCovered) isDue.current ||= alsoOnReturn;
    else if (isDue.current) read();
    const stop = onDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED, () => read());
    return () => {
      isShown = false;
      clearTimeout(retry);
      stop();
    };
  }, [isCovered, alsoOnReturn]);
  return null;
}
