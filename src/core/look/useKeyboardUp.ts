import {useSyncExternalStore} from 'react';
import {Keyboard} from 'react-native';

function listen(onChange: () => void) {
  const listeners = (['keyboardDidShow', 'keyboardDidHide'] as const).map((event) =>
    Keyboard.addListener(event, onChange),
  );
  return () => listeners.forEach((listener) => listener.remove());
}

/** Whether the phone's keyboard stands over the app. A browser doesn't tell, and never says so. */
export const useKeyboardUp = () => useSyncExternalStore(listen, () => Keyboard.isVisible());
