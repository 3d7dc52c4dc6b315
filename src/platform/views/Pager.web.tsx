import {useRef, useState, type CSSProperties, type PointerEvent} from 'react';
import type {PagerProps} from './Pager.types';

/** A finger that is about to scroll or tap wobbles by less than this. */
const WOBBLE = 10;
const ENOUGH = 50;

/** Pages side by side, of which one shows. A browser's scroll view cannot be dragged with the mouse, so these slide. */
export function Pager({index, isInstant, width, height, onSwipe, children}: PagerProps) {
  const start = useRef<{x: number; y: number}>(undefined);
  const hasDragged = useRef(false);
  const [dragged, setDragged] = useState<number>();

  /** There is nothing beyond the first and the last page. */
  const distanceOf = ({clientX}: PointerEvent, from: number) =>
    Math.min(Math.max(clientX - from, index < children.length - 1 ? -width : 0), index > 0 ? width : 0);

  function begin({clientX: x, clientY: y, button}: PointerEvent) {
    start.current = button === 0 ? {x, y} : undefined;
    hasDragged.current = false;
  }

  function move(event: PointerEvent) {
    if (!start.current || !event.buttons) return;
    if (!hasDragged.current) {
      const [across, down] = [Math.abs(event.clientX - start.current.x), Math.abs(event.clientY - start.current.y)];
      if (Math.max(across, down) < WOBBLE) return;
      if (down > across) return end();
      hasDragged.current = true;
      event.currentTarget.setPointerCapture(event.pointerId);
    }
    setDragged(distanceOf(event, start.current.x));
  }

  function end() {
    start.current = undefined;
    setDragged(undefined);
  }

  function release(event: PointerEvent) {
    const distance = start.current && hasDragged.current ? distanceOf(event, start.current.x) : 0;
    end();
    if (Math.abs(distance) >= ENOUGH) onSwipe(index - Math.sign(distance));
  }

  const track: CSSProperties = {
    display: 'flex',
    transform: `translateX(${(dragged ?? 0) - index * width}px)`,
    transition: isInstant || dragged !== undefined ? 'none' : 'transform 280ms ease-out',
  };
  return (
    <div
      style={{...WINDOW, width, height}}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={end}
      // The browser takes the end of a drag for a click on what has moved along under the mouse.
      onClickCapture={(event) => hasDragged.current && event.detail > 0 && event.stopPropagation()}
      onDragStart={(event) => event.preventDefault()}
    >
      <div style={track}>
        {children.map((page, place) => (
          <div key={place} inert={place !== index} aria-hidden={place !== index} style={{...PAGE, width, height}}>
            {page}
          </div>
        ))}
      </div>
    </div>
  );
}

const WINDOW: CSSProperties = {flex: 'none', overflow: 'clip', touchAction: 'pan-y', userSelect: 'none'};
const PAGE: CSSProperties = {flex: 'none', display: 'flex', flexDirection: 'column'};
