import {useEffect, useRef, useState} from 'react';
import {ScrollView, View} from 'react-native';
import type {PagerProps} from './Pager.types';

/** Pages side by side, of which one shows. */
export function Pager({index, isInstant, width, height, onSwipe, children}: PagerProps) {
  const scroller = useRef<ScrollView>(null);
  const isSwiping = useRef(false);
  const [start] = useState({x: index * width, y: 0});
  const size = {width, height};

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
      style={size}
      onScrollBeginDrag={() => (isSwiping.current = true)}
      onMomentumScrollEnd={({nativeEvent}) => {
        const reached = Math.round(nativeEvent.contentOffset.x / width);
        if (isSwiping.current && reached !== index) onSwipe(reached);
      }}
    >
      {children.map((page, place) => (
        <View key={place} aria-hidden={place !== index} style={size}>
          {page}
        </View>
      ))}
    </ScrollView>
  );
}
