import {useEffect, useEffectEvent, useRef, useState, type CSSProperties} from 'react';
import {ActivityIndicator} from 'react-native';
import type {PullToRefreshProps} from './PullToRefresh.types';

const HEAD_HEIGHT = 80;
const ENOUGH = 60;
const SLOP = 10;
/** The content moves less than the finger does. */
const GIVE = 0.6;

type Point = {clientX: number; clientY: number};
type PullListener = {onPull: (distance: number) => void; onRelease: (distance: number) => void};

/** Reports drags downwards, by finger or mouse, that begin while `scroller` is at its top. Returns what ends that. */
function watchPulls(scroller: HTMLElement, {onPull, onRelease}: PullListener) {
  const watch = new AbortController();
  const {signal} = watch;
  let start: Point | undefined;
  let isPulling = false;
  let distance = 0;

  function begin(point: Point | undefined) {
    start = scroller.scrollTop <= 0 ? point : undefined;
    isPulling = false;
    distance = 0;
  }

  function move(point: Point | undefined) {
    if (!start || !point) return;
    const down = point.clientY - start.clientY;
    const across = Math.abs(point.clientX - start.clientX);
    if (!isPulling) {
      if (Math.max(Math.abs(down), across) < SLOP) return;
      isPulling = down > across;
      if (!isPulling) return void (start = undefined);
    }
    getSelection()?.removeAllRanges();
    distance = scroller.scrollTop > 0 ? 0 : Math.min(Math.max(down - SLOP, 0) * GIVE, HEAD_HEIGHT);
    onPull(distance);
  }

  function end(reached: number) {
    if (start && isPulling) onRelease(reached);
    start = undefined;
  }

  // The row has moved along under the mouse, so the browser takes the end of a pull for a click on it.
  function dropClick(event: MouseEvent) {
    if (isPulling && event.detail > 0) event.stopPropagation();
  }

  // Passive, so that scrolling never waits for the script.
  const passive = {signal, passive: true};
  scroller.style.overscrollBehaviorY = 'none';
  scroller.addEventListener('touchstart', ({touches}) => begin(touches[0]), passive);
  scroller.addEventListener('touchmove', ({touches}) => move(touches[0]), passive);
  scroller.addEventListener('touchend', () => end(distance), passive);
  scroller.addEventListener('touchcancel', () => end(0), passive);
  scroller.addEventListener('mousedown', (event) => begin(event.button === 0 ? event : undefined), passive);
  window.addEventListener('mousemove', (event) => (event.buttons ? move(event) : undefined), passive);
  window.addEventListener('mouseup', () => end(distance), passive);
  scroller.addEventListener('click', dropClick, {signal, capture: true});
  scroller.addEventListener('dragstart', (event) => event.preventDefault(), {signal});
  return () => watch.abort();
}

/** The `refreshControl` of a scroll view or list. react-native-web wraps it round the scroll view, but has no pull. */
export function PullToRefresh({refreshing, onRefresh, color, label, head, children}: PullToRefreshProps) {
  const content = useRef<HTMLDivElement>(null);
  const [pulled, setPulled] = useState(0);
  const [hasFocus, setFocus] = useState(false);

  const refresh = () => {
    if (!refreshing) onRefresh();
  };
  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= ENOUGH) refresh();
  });

  useEffect(() => {
    const scroller = content.current?.firstElementChild;
    if (!(scroller instanceof HTMLElement)) return;
    return watchPulls(scroller, {onPull: setPulled, onRelease: (distance) => release(distance)});
  }, []);

  const gap = refreshing ? Math.max(pulled, ENOUGH) : pulled;
  return (
    <div style={{...COLUMN, position: 'relative', overflow: 'hidden'}}>
      {gap > 0 && (
        <div style={{...HEAD, height: gap, opacity: Math.min(gap / ENOUGH, 1)}}>
          {head ?? <ActivityIndicator aria-label={label} color={color} size={26} />}
        </div>
      )}
      <button
        type="button"
        style={hasFocus ? BUTTON : UNSEEN_BUTTON}
        onFocus={() => setFocus(true)}
        onBlur={() => setFocus(false)}
        onClick={refresh}
      >
        {label}
      </button>
      <div ref={content} style={{...COLUMN, transform: `translateY(${gap}px)`}}>
        {children}
      </div>
    </div>
  );
}

const COLUMN: CSSProperties = {display: 'flex', flexDirection: 'column', flex: '1 1 auto', minHeight: 0};
const HEAD: CSSProperties = {
  ...COLUMN,
  position: 'absolute',
  width: '100%',
  justifyContent: 'center',
  overflow: 'hidden',
};
const BUTTON: CSSProperties = {position: 'absolute', zIndex: 1, top: 8, alignSelf: 'center', padding: '8px 16px'};
const UNSEEN_BUTTON: CSSProperties = {...BUTTON, opacity: 0, pointerEvents: 'none'};
