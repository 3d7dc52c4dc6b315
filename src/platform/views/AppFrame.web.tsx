import {useEffect, type PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {APP_FRAME_ID, phoneColumn} from '../browser/phoneColumn';

// Decided once, like the metrics that the styles are made from: a phone's keyboard can make a window wider than high.
const column = phoneColumn(window);

// The ring lies inside the control, where no card or list cuts it off.
const FOCUS_RING = ':focus-visible { outline-offset: -2px; }';
const CHOICES = '[role=checkbox], [role=radio], [role=switch], [role=tab], [role=menuitemradio], [role=option]';

/** react-native-web presses only buttons with the space bar. */
function pressChoiceWithSpace(event: KeyboardEvent) {
  const {key, repeat, target} = event;
  if (key !== ' ' || !(target instanceof HTMLDivElement) || !target.matches(CHOICES)) return;
  event.preventDefault();
  if (!repeat) target.click();
}

/** Holds the whole app, overlays included: in a desktop window as a phone in the middle, else over the whole window. */
export function AppFrame({children}: PropsWithChildren) {
  useEffect(() => {
    document.addEventListener('keydown', pressChoiceWithSpace);
    return () => document.removeEventListener('keydown', pressChoiceWithSpace);
  }, []);

  return (
    <View style={[styles.window, column && styles.desk]}>
      <style>{FOCUS_RING}</style>
      <View
        id={APP_FRAME_ID}
        style={[styles.app, column && [styles.phone, {width: column.width, maxHeight: column.height}]]}
      >
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: {flex: 1},
  desk: {alignItems: 'center', justifyContent: 'center', backgroundColor: '#DFE3E8'},
  app: {flex: 1, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  phone: {maxWidth: '100%', boxShadow: '0 4px 32px rgba(0,0,0,0.18)'},
});
