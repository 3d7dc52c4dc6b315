import {useEffectEvent, useLayoutEffect, useState} from 'react';
import {useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import {NavUtil} from './navUtil';
import type {PageName} from './pages';

type ReturnWatcherProps = {
  routeName?: PageName;
  onReturn: (from: PageName) => void;
};

/** While `page` shows, the one that showed before it; else nothing, so that steps between other pages draw nothing. */
function pageBefore(page: PageName) {
  let before: PageName | undefined;
  return ({nav}: RootState) => {
    const current = NavUtil.getCurrentNav(nav);
    if (current === page) return before;
    before = current;
    return undefined;
  };
}

/** Tells when a tab shows again. It stands apart so that a step of navigation does not draw the whole list. */
export function ReturnWatcher({routeName = 'home', onReturn}: ReturnWatcherProps) {
  const [select] = useState(() => pageBefore(routeName));
  const from = useAppSelector(select);
  const report = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    if (from) report(from);
  }, [from]);
  return null;
}
