import type {QuickActions} from './quickActions.types';

/** A page has no icon to press. An address such as "/?shortcut=Scan" launches it as that shortcut would. */
export const quickActions: QuickActions = {
  setItems() {},
  onChosen(listener) {
    const type = new URLSearchParams(location.search).get('shortcut');
    if (type) listener(type);
    return () => {};
  },
};
