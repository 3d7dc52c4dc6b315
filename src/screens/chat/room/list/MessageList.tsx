import {FlashList, type FlashListRef, type ListRenderItem} from '@shopify/flash-list';
import {memo, useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ListScroller} from '@/components/lists/ListScroller';
import type {Bubble} from '@/core/chat/bubbleFactory';
import type {OpenChat} from '@/core/chat/chatRow';
import {messageList} from '@/core/chat/messageList';
import type {ThemeKey} from '@/core/look/palettes';
import {useAppStore} from '@/core/store/hooks';
import {ownAvatar} from '@/domain/chat/sender';
import {reportError} from '@/platform/services/crashReports';
import {ListCell} from '@/platform/views/ListCell';
import {onTouch} from '@/platform/views/touches';
import {MessageRow, type BubbleTaps} from './MessageRow';
import {Transcript} from './Transcript';

type Props = {
  /** Read once: give the list the chat's id as its `key`. */
  chat: OpenChat;
  theme: ThemeKey;
  taps: BubbleTaps;
  /** For a touch on the list. */
  closeInput: () => void;
};

/** An end of the list counts as reached when it is this near. */
const REACH = 200;
const FROM_BOTTOM = {
  startRenderingFromBottom: true,
  autoscrollToBottomThreshold: 0.2,
  animateAutoScrollToBottom: false,
};
/** The list opens at the top of the last message, and so much lower, but not beyond its end. */
const OPENING = {viewOffset: 100_000};

const idOf = ({msgId}: Bubble) => msgId;
const kindOf = ({msgType}: Bubble) => msgType;

/** Opens at the newest message, follows new ones while it is there, and keeps its place when older ones come. */
export const MessageList = memo(function MessageList({chat, theme, taps, closeInput}: Props) {
  const store = useAppStore();
  const [transcript] = useState(() => {
    const {user, app} = store.getState();
    return new Transcript(chat, {code: user.Code, avatar: ownAvatar(user), imageHost: app.TransactionApi});
  });
  const [bubbles, setBubbles] = useState(transcript.bubbles);
  const [scrollRequests, setScrollRequests] = useState(0);
  const list = useRef<FlashListRef<Bubble>>(null);
  const height = useRef<number>(undefined);
  const isAtEnd = useRef(true);
  const loadOlder = useCallback(() => void transcript.loadOlder().catch(reportError), [transcript]);

  useLayoutEffect(() => {
    const stopListening = transcript.listen({
      changed: setBubbles,
      scrollToEnd: () => setScrollRequests((count) => count + 1),
    });
    const detach = messageList.attach(transcript);
    loadOlder();
    return () => {
      detach();
      stopListening();
    };
  }, [transcript, loadOlder]);

  useEffect(() => {
    if (scrollRequests) list.current?.scrollToEnd({animated: false});
  }, [scrollRequests]);

  // What does not fill the list cannot be scrolled, and so could never ask for more.
  function fill() {
    const content = list.current?.getChildContainerDimensions().height;
    if (content && content <= (height.current ?? 0)) loadOlder();
  }

  const renderItem = useCallback<ListRenderItem<Bubble>>(
    ({item}) => <MessageRow bubble={item} theme={theme} taps={taps} />,
    [theme, taps],
  );

  return (
    <View
      role="log"
      style={styles.frame}
      {...onTouch(closeInput)}
      onLayout={({nativeEvent}) => {
        // A new list opens at its end by itself. `scrollToEnd` takes it a moment, in which the user may have begun to read.
        const isNew = height.current === undefined;
        height.current = nativeEvent.layout.height;
        // The keyboard has come, or the screen is back in front and has missed what arrived meanwhile.
        if (!isNew && height.current && isAtEnd.current) transcript.scrollToEnd();
        fill();
      }}
    >
      {bubbles.length > 0 && (
        <FlashList
          ref={list}
          data={bubbles}
          keyExtractor={idOf}
          getItemType={kindOf}
          renderItem={renderItem}
          renderScrollComponent={ListScroller}
          CellRendererComponent={ListCell}
          maintainVisibleContentPosition={FROM_BOTTOM}
          initialScrollIndexParams={OPENING}
          onCommitLayoutEffect={fill}
          onScroll={({nativeEvent: {contentOffset, contentSize, layoutMeasurement}}) => {
            isAtEnd.current = contentSize.height - layoutMeasurement.height - contentOffset.y < REACH;
            if (contentOffset.y < REACH) loadOlder();
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({frame: {flex: 1, paddingBottom: 4}});
