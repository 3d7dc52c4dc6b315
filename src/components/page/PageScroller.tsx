import {useContext, type Ref} from 'react';
import {ScrollView, StyleSheet, type ScrollViewProps} from 'react-native';
import {EndRoomContext} from '@/core/navigation/EndRoomContext';
import {END_ROOM} from '@/core/start/homeButtonRules';

export type PageScrollerProps = ScrollViewProps & {ref?: Ref<ScrollView>};

/** Scrolls a page or a list. At its end there is room for the home button, in place of its own padding. */
export function PageScroller({contentContainerStyle, ...props}: PageScrollerProps) {
  const needsRoom = useContext(EndRoomContext);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      contentContainerStyle={[contentContainerStyle, needsRoom && styles.room]}
    />
  );
}

const styles = StyleSheet.create({room: {paddingBottom: END_ROOM}});
