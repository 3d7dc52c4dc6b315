import {createContext, use, useLayoutEffect} from 'react';

export const CardStatusBarContext = createContext<(isHidden: boolean) => void>(() => {});

/** An iPhone goes by the card in front, whatever `StatusBar` says. */
export function useStatusBarOfCard(isHidden: boolean) {
  const tellCard = use(CardStatusBarContext);
  useLayoutEffect(() => {
    tellCard(isHidden);
    return () => tellCard(false);
  }, [tellCard, isHidden]);
}
