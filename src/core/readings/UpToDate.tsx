import {useContext, useEffect, useEffectEvent, useRef, type ReactNode} from 'react';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import type {Watching} from './Keeper';
import type {Reading} from './Reading';

type WatcherProps<Answer extends object, About extends object | void> = Watching & {
  reading: Reading<Answer, About>;
  about: About;
};

type UpToDateProps<Answer extends object, About extends object | void> = WatcherProps<Answer, About> & {
  /** Draws the answer, which is absent until it is known. */
  children?: (answer: NoInfer<Answer> | undefined) => ReactNode;
};

/** Keeps what a screen shows true while the screen is in front. */
export function UpToDate<Answer extends object, About extends object | void>({
  children,
  ...watched
}: UpToDateProps<Answer, About>) {
  const answer = useAppSelector((state) => (children ? watched.reading.in(state, watched.about) : undefined));
  return (
    <>
      <Watcher {...watched} />
      {children?.(answer)}
    </>
  );
}

/** It stands apart so that a cover does not draw the answer. */
function Watcher<Answer extends object, About extends object | void>({
  reading,
  about,
  isAwaited,
  everyMs,
  takesFailure = () => false,
}: WatcherProps<Answer, About>) {
  const isCovered = useContext(CoveredContext);
  const dispatch = useAppDispatch();
  const lastKey = useRef('');
  const key = reading.keyOf(about);
  const take = useEffectEvent(takesFailure);
  const watch = useEffectEvent((watching: Watching) => {
    const isNew = lastKey.current !== key;
    return dispatch(reading.watch(about, dispatch, {...watching, isAwaited: isAwaited && isNew, everyMs}));
  });
  useEffect(() => {
    if (isCovered) return;
    const end = watch({takesFailure: (failure) => take(failure)});
    lastKey.current = key;
    return end;
  }, [isCovered, key]);
  return null;
}
