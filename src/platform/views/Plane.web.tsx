import {useEffect, useLayoutEffect, useRef, type CSSProperties} from 'react';
import {StyleSheet, View} from 'react-native';
import type {PlaneProps} from './Plane.types';

function movesOrPresses({key, target}: KeyboardEvent) {
  const isTyping = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
  return key === 'Tab' || key === 'Enter' || (key === ' ' && !isTyping);
}

/** One of the window-sized planes that lie on one another: the screens, and each overlay above them. */
export function Plane({coveredBy, isHidden, takesFocus = false, children}: PlaneProps) {
  const plane = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<HTMLElement>(null);
  const isShut = coveredBy === 'shut';

  useLayoutEffect(() => {
    if (isShut || plane.current?.contains(document.activeElement)) return;
    const remembered = lastFocused.current?.isConnected ? lastFocused.current : null;
    (remembered ?? (takesFocus ? plane.current : null))?.focus({preventScroll: true});
  }, [isShut, takesFocus]);

  useEffect(() => {
    if (coveredBy !== 'pause') return;
    const holdKey = (event: KeyboardEvent) => {
      const {target} = event;
      const isBelow = target === document.body || (target instanceof Node && plane.current?.contains(target));
      if (!isBelow || !movesOrPresses(event)) return;
      event.preventDefault();
      event.stopPropagation();
    };
    window.addEventListener('keydown', holdKey, true);
    return () => window.removeEventListener('keydown', holdKey, true);
  }, [coveredBy]);

  return (
    <div
      ref={plane}
      tabIndex={takesFocus ? -1 : undefined}
      inert={isShut}
      aria-hidden={coveredBy !== 'none'}
      onFocus={({target}) => {
        lastFocused.current = target;
      }}
      style={isHidden ? HIDDEN : FILL}
    >
      <View style={styles.content}>{children}</View>
    </div>
  );
}

const HIDDEN: CSSProperties = {display: 'none'};
const FILL: CSSProperties = {position: 'absolute', inset: 0, display: 'flex', pointerEvents: 'none', outline: 'none'};

const styles = StyleSheet.create({content: {flex: 1, pointerEvents: 'box-none'}});
