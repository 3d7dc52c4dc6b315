/** Says whether it has dealt with the press; if not, the handler before it is asked. */
type BackHandler = () => boolean;

let handlers: {pressed: BackHandler}[] = [];

/** Asks the newest handler first. False when none took the press. */
export const pressBackButton = () => handlers.some(({pressed}) => pressed());

/** Makes a target's `onBackButton`. It listens to the device for as long as there are handlers. */
export function backButtonOf(listen: () => () => void) {
  let stopListening: (() => void) | undefined;
  return (pressed: BackHandler) => {
    const handler = {pressed};
    handlers = [handler, ...handlers];
    stopListening ??= listen();
    return () => {
      handlers = handlers.filter((other) => other !== handler);
      if (handlers.length > 0) return;
      stopListening?.();
      stopListening = undefined;
    };
  };
}
