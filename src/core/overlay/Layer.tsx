import {useContext, useLayoutEffect, useRef, type ReactNode} from 'react';
import type {Cover} from '@/platform/views/Plane.types';
import {CoveredContext} from './LayerContext';
import {overlay, type OverlayLevel, type OverlayPlace} from './overlay';

type LayerProps = {
  level: OverlayLevel;
  /** What it does to everything below. By default the home button does nothing, a notice pauses, the others shut. */
  cover?: Cover;
  children: ReactNode;
};

/**
 * Draws its children in the overlay host, in a box as large as the app, for as long as it is mounted and has any. While
 * another screen lies on its own it waits unseen: what is typed or pressed there must not pay or delete here. The
 * children see the contexts above the host, such as the store, but not those between the host and the owner.
 */
export function Layer({level, cover, children}: LayerProps) {
  const place = useRef<OverlayPlace>(null);
  const isCovered = useContext(CoveredContext);
  const owner = isCovered === undefined ? 'app' : 'screen';
  const isShown = Boolean(children);

  // Layout effects, so that the host has drawn the change before the frame is painted.
  useLayoutEffect(() => {
    if (!isShown) return;
    place.current = overlay.open(level, null, cover);
    return () => {
      place.current?.remove();
      place.current = null;
    };
  }, [level, cover, isShown]);
  useLayoutEffect(
    () => place.current?.update({element: children, owner, isWaiting: isCovered ?? false}),
    [level, cover, isShown, children, owner, isCovered],
  );

  return null;
}
