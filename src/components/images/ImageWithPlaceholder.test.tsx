import {fireEvent, render, screen} from '@testing-library/react-native';
import {Image as CachedImage} from 'expo-image';
import {createRef} from 'react';
import {CapturedCard} from './CapturedCard';
import {ImageWithPlaceholder} from './ImageWithPlaceholder';

const hidden = {includeHiddenElements: true};
const showsPlaceholder = () => screen.queryByTestId('placeholder', hidden) !== null;
const end = (event: string) => fireEvent(screen.getByTestId('image', hidden), event, {nativeEvent: {}});

describe.each(['https://images.example/', 'file:///packs/'])('from %s', (folder) => {
  test.each([
    {isGame: false, event: 'load', before: true, after: false},
    {isGame: false, event: 'error', before: true, after: false},
    {isGame: true, event: 'load', before: false, after: false},
    {isGame: true, event: 'error', before: false, after: true},
  ])('the placeholder around $event, as a game tile: $isGame', ({isGame, event, before, after}) => {
    const onError = jest.fn();
    const image = (file: string) => <ImageWithPlaceholder source={{uri: folder + file}} {...{isGame, onError}} />;
    render(image('1.png'));
    expect(showsPlaceholder()).toBe(before);
    end(event);
    screen.rerender(image('1.png'));
    expect(showsPlaceholder()).toBe(after);
    expect(onError).toHaveBeenCalledTimes(event === 'error' ? 1 : 0);

    screen.rerender(image('2.png'));
    expect(showsPlaceholder()).toBe(before);
  });
});

test('a picture from the web is drawn without the cache where a picture of the card can be taken', () => {
  const image = <ImageWithPlaceholder source={{uri: 'https://images.example/1.png'}} />;
  render(image);
  expect(screen.UNSAFE_queryByType(CachedImage)).not.toBeNull();
  render(<CapturedCard ref={createRef()}>{image}</CapturedCard>);
  expect(screen.UNSAFE_queryByType(CachedImage)).toBeNull();
  expect(screen.getByTestId('image', hidden).props.source).toMatchObject({uri: 'https://images.example/1.png'});
});
