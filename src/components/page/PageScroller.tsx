import {useContext, type Ref} from 'react';
import {ScrollView, StyleSheet, type ScrollViewInstance, type ScrollViewProps} from 'react-native';
import {useKeyboardUp} from '@/core/look/useKeyboardUp';
import {EndRoomContext} from '@/core/navigation/EndRoomContext';
import {END_ROOM} from '@/core/navigation/homeButtonRules';

export type PageScrollerProps = ScrollViewProps & {ref?: Ref<ScrollViewInstance>};

/** Scrolls a page or a list. At its end there is room for the home button, in place of its own padding. */
export function PageScroller({contentContainerStyle, ...props}: PageScrollerProps) {
  const isUnderButton = useContext(EndRoomContext);
  // The button goes while the keyboard is up, and the little that is left of the page would scroll on to a blank end.
  const needsRoom = !useKeyboardUp() && isUnderButton;
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      contentContainerStyle={[contentContainerStyle, needsRoom && styles.room]}
    />
  );
}

const styles = StyleSheet.create({room: {paddingBottom: END_ROOM}});
