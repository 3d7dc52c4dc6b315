import {useEffect, useState, type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Pager} from '@/platform/views/Pager';

type CarouselProps = {
  width: number;
  height: number;
  /** The first slide follows the last. */
  loops: boolean;
  /** Asked at every turn: out of sight the slides rest. */
  isInView: () => boolean;
  children: ReactElement[];
};

const TURN_MS = 5000;
const SLIDE_MS = 400;

/** Slides that turn by themselves and by a swipe. Give it a new `key` when their number changes. */
export function Carousel({width, height, loops, isInView, children: slides}: CarouselProps) {
  const count = slides.length;
  // A loop has a copy of the far slide at either end, from which it jumps unseen to the slide itself.
  const copies = loops && count > 1 ? 1 : 0;
  const pages = copies ? [slides.at(-1), ...slides, slides[0]] : slides;
  const [{place, isInstant}, setView] = useState({place: copies, isInstant: true});
  const shown = (place - copies + count) % count;
  const turnTo = (next: number) => setView({place: next, isInstant: false});

  useEffect(() => {
    const isCopy = place !== shown + copies;
    if (!isCopy && place === pages.length - 1) return;
    const next = {place: isCopy ? shown + copies : place + 1, isInstant: isCopy};
    const timer = setInterval(() => isInView() && setView(next), isCopy ? SLIDE_MS : TURN_MS);
    return () => clearInterval(timer);
  }, [place, shown, copies, pages.length, isInView]);

  return (
    <View style={{width, height}}>
      <Pager index={place} isInstant={isInstant} width={width} height={height} onSwipe={turnTo}>
        {pages}
      </Pager>
      {count > 1 && (
        <View aria-hidden style={styles.dots}>
          {slides.map((_, index) => (
            <View key={index} style={[styles.dot, index === shown && styles.current]} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: {position: 'absolute', bottom: 8, alignSelf: 'center', flexDirection: 'row', gap: 5, pointerEvents: 'none'},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: StyleConstants.whiteColor, opacity: 0.45},
  current: {width: 16, opacity: 1},
});
