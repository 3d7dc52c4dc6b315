import {memo, useEffect, useRef, useState, type ReactNode} from 'react';
import {ScrollView, View, type ScrollViewInstance} from 'react-native';
import type {PagerProps} from './Pager.types';

/** Pages side by side, of which one shows. */
export function Pager({index, isInstant, width, height, onSwipe, children}: PagerProps) {
  const scroller = useRef<ScrollViewInstance>(null);
  const isSwiping = useRef(false);
  const [start] = useState({x: index * width, y: 0});

  useEffect(() => {
    isSwiping.current = false;
    scroller.current?.scrollTo({x: index * width, animated: !isInstant});
  }, [index, isInstant, width]);

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      bounces={false}
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
      contentOffset={start}
      style={{width, height}}
      onScrollBeginDrag={() => (isSwiping.current = true)}
      onMomentumScrollEnd={({nativeEvent}) => {
        const reached = Math.round(nativeEvent.contentOffset.x / width);
        if (isSwiping.current && reached !== index) onSwipe(reached);
      }}
    >
      {children.map((page, place) => (
        <Page key={place} width={width} isShown={place === index}>
          {page}
        </Page>
      ))}
    </ScrollView>
  );
}

/** It stretches to the pager's height. */
const Page = memo(function Page({width, isShown, children}: {width: number; isShown: boolean; children: ReactNode}) {
  return (
    <View aria-hidden={!isShown} style={{width}}>
      {children}
    </View>
  );
});
