import {act, render, screen} from '@testing-library/react-native';
import {Image, type ImageProps} from 'expo-image';
import type {Bubble} from '@/core/chat/bubbleFactory';
import {NORMAL_PALETTE} from '@/core/look/palettes';
import {BUBBLE_BODIES} from './bubbleBodies';

test('a picture takes its place once, though an iPhone reads it anew for each size of its bubble', () => {
  const Picture = BUBBLE_BODIES.image;
  const bubble = {msgId: '1', mediaPath: 'a.jpg'} as Bubble;
  render(<Picture bubble={bubble} palette={NORMAL_PALETTE} onPress={() => {}} />);
  const image: {props: ImageProps} = screen.UNSAFE_getByType(Image);
  // A picture of 300 × 505 points, as the library scales it into boxes of 178 × 300 and 179 × 300.
  const looks = [299, 300, 299].map((height) => {
    const source = {url: '', width: 178, height, mediaType: null};
    act(() => image.props.onLoad?.({cacheType: 'none', source}));
    return JSON.stringify(screen.toJSON());
  });
  expect(new Set(looks).size).toBe(1);
});
