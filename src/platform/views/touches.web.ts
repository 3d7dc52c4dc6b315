/** A click, or the start of a scroll or of a long press. */
const OUTCOMES = ['click', 'pointercancel', 'contextmenu'];

/**
 * A browser decides only as the finger leaves what it has pressed: if `act` had moved the page by then, something else.
 * So this waits for what becomes of the touch.
 */
export const onTouch = (act: () => void) => ({
  onPointerDown() {
    const wait = new AbortController();
    const end = () => {
      wait.abort();
      act();
    };
    for (const outcome of OUTCOMES) window.addEventListener(outcome, end, {capture: true, signal: wait.signal});
    // Some touches have no outcome, and the next one's would be taken for theirs.
    window.addEventListener('pointerdown', () => wait.abort(), {capture: true, signal: wait.signal});
  },
});
