/** The properties that make a view do this as a finger comes down on it or on what it holds. */
export const onTouch = (act: () => void) => ({onTouchStart: act});
