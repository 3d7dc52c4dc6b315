import {useEffectEvent, useLayoutEffect, useRef} from 'react';
import {getCurrentNav} from '../../../core/navigation/navUtil';
import type {PageName} from '../../../core/navigation/pages';
import {useAppSelector} from '../../../core/store/hooks';

/** Tells when the home tab shows again. It stands apart so that other steps of navigation do not draw the whole list. */
export function ReturnWatcher({onReturn}: {onReturn: (from: PageName) => void}) {
  const current = useAppSelector(({nav}) => getCurrentNav(nav));
  const previous = useRef(current);
  const report = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    if (current === 'home' && previous.current !== 'home') report(previous.current);
    previous.current = current;
  }, [current]);
  return null;
}
