import {useEffect, useEffectEvent, useRef, type CSSProperties} from 'react';
import type {GestureAreaProps} from './GestureArea.types';

const LINE_HEIGHT = 33;

/** Holds a view that reads drags itself: keeps the browser from scrolling or zooming there, and adds keys and wheel. */
export function GestureArea({onKey, onWheel, children}: GestureAreaProps) {
  const area = useRef<HTMLDivElement>(null);
  const turn = useEffectEvent(onWheel);

  useEffect(() => {
    const element = area.current;
    if (!element) return;
    const listen = (event: WheelEvent) => {
      event.preventDefault();
      const {left, top} = element.getBoundingClientRect();
      const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : LINE_HEIGHT;
      turn(event.deltaY * unit, {x: event.clientX - left, y: event.clientY - top});
    };
    // React's own wheel listeners are passive, and so cannot stop the browser.
    element.addEventListener('wheel', listen, {passive: false});
    return () => element.removeEventListener('wheel', listen);
  }, []);

  return (
    <div
      ref={area}
      style={AREA}
      onKeyDown={(event) => {
        const isShortcut = event.ctrlKey || event.metaKey || event.altKey;
        if (!isShortcut && onKey(event.key)) event.preventDefault();
      }}
    >
      {children}
    </div>
  );
}

const AREA: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minWidth: 0,
  minHeight: 0,
  touchAction: 'none',
  userSelect: 'none',
};
