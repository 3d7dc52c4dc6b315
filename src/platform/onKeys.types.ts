/** The properties that make a focused `View` run these actions, which are listed by the name of their key. */
export type OnKeys = (actions: Record<string, () => void>) => object;
