import {useEffectEvent, useLayoutEffect, useRef} from 'react';
import {useAppSelector} from '@/core/store/hooks';
import {mainStack, NavUtil} from './navUtil';
import type {PageName} from './pages';

type ReturnWatcherProps = {
  routeName?: PageName;
  /** `wasCovered`: the user comes from a screen that was pushed above the tabs. */
  onReturn: (from: PageName, wasCovered: boolean) => void;
};

/** Tells when a tab shows again. It stands apart so that other steps of navigation do not draw the whole list. */
export function ReturnWatcher({routeName = 'home', onReturn}: ReturnWatcherProps) {
  const current = useAppSelector(({nav}) => NavUtil.getCurrentNav(nav));
  const isCovered = useAppSelector(({nav}) => mainStack(nav).length > 1);
  const previous = useRef({current, isCovered});
  const report = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    const before = previous.current;
    if (current === routeName && before.current !== routeName) report(before.current, before.isCovered);
    previous.current = {current, isCovered};
  }, [routeName, current, isCovered]);
  return null;
}
