import {render, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {ScreenStackItem, type ScreenProps} from 'react-native-screens';
import {Card, CardStack} from './CardStack';
import {useStatusBarOfCard} from './cardStatusBar';

function Game({isTurned}: {isTurned: boolean}) {
  useStatusBarOfCard(isTurned);
  return null;
}

test('a card is without a status bar only while the game on it is turned', () => {
  const stackWith = (game: ReactNode) => (
    <CardStack>
      <Card id="game" isTop slidesUp={false}>
        {game}
      </Card>
    </CardStack>
  );
  const isHidden = () => (screen.UNSAFE_getByType(ScreenStackItem).props as ScreenProps).statusBarHidden;
  render(stackWith(<Game isTurned={false} />));
  expect(isHidden()).toBe(false);
  screen.rerender(stackWith(<Game isTurned />));
  expect(isHidden()).toBe(true);
  screen.rerender(stackWith(null));
  expect(isHidden()).toBe(false);
});
