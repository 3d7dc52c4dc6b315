import {useContext, useEffect, useEffectEvent, useRef} from 'react';
import {msSince} from '@/core/basics/dateUtil';
import {growingPause, READING_PAUSES} from '@/core/network/growingPause';
import type {QUIETLY} from '@/core/network/showFailure';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {DEVICE_EVENTS, onDeviceEvent, type DeviceEvent} from '@/core/store/deviceEvents';

type AccountWatcherProps = {
  /** Reads again what the screen shows. The user has not asked for it: it takes the manner that it is given. */
  onChange: (quietly: typeof QUIETLY) => void;
  /** What the screen shows: the account itself unless given. */
  event?: DeviceEvent;
  /** Reads also when the user comes back to the screen, as from one on which he may have changed it. */
  alsoOnReturn?: boolean;
  /** What the screen has read aloud, as on opening, could not be had. */
  hasFailed?: boolean;
};

/**
 * Keeps a screen true to the account where no `Reading` holds what it shows, such as a list. A notice may have told of a
 * change, or the app was away and has heard of none. Notices come in bursts, of which one reading a second serves all.
 * Under another screen the reading waits until this one shows, and one that fails, the screen's own included, is repeated
 * until it has succeeded. It stands apart so that a cover does not draw the whole list.
 */
export function AccountWatcher({
  onChange,
  event = DEVICE_EVENTS.ACCOUNT_CHANGED,
  alsoOnReturn = false,
  hasFailed = false,
}: AccountWatcherProps) {
  const isCovered = useContext(CoveredContext);
  const isDue = useRef(false);
  const readAt = useRef(-Infinity);
  /** Absent while the screen is covered. A reading may fail only once the screen has been covered and shows again. */
  const readLater = useRef<(wait: number, failures?: number) => void>(undefined);
  const report = useEffectEvent(onChange);
  useEffect(() => {
    if (isCovered) {
      isDue.current ||= alsoOnReturn;
      return onDeviceEvent(event, () => (isDue.current = true));
    }
    let timer: ReturnType<typeof setTimeout>;
    const read = (failures = 0) => {
      clearTimeout(timer);
      isDue.current = false;
      readAt.current = Date.now();
      const failCatch = () => {
        isDue.current = true;
        readLater.current?.(growingPause(failures, READING_PAUSES), failures + 1);
      };
      report({loading: false, failCatch});
    };
    readLater.current = (wait, failures) => {
      clearTimeout(timer);
      timer = setTimeout(read, wait, failures);
    };
    if (isDue.current) read();
    const stop = onDeviceEvent(event, () => {
      const rest = READING_PAUSES.first - msSince(readAt.current);
      if (rest <= 0) return read();
      isDue.current = true;
      readLater.current?.(rest);
    });
    return () => {
      readLater.current = undefined;
      clearTimeout(timer);
      stop();
    };
  }, [isCovered, event, alsoOnReturn]);
  useEffect(() => {
    if (!hasFailed) return;
    isDue.current = true;
    readLater.current?.(READING_PAUSES.first);
  }, [hasFailed]);
  return null;
}
