export type QuickAction = {type: string; title: string; icon: string};

/** The shortcuts behind a long press on the app's icon. */
export type QuickActions = {
  setItems: (items: QuickAction[]) => void;
  /** Tells of the shortcut that launched the app and of every later one. Returns what ends the subscription. */
  onChosen: (listener: (type: string) => void) => () => void;
};
