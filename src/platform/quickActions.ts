import * as Shortcuts from 'expo-quick-actions';
import type {QuickActions} from './quickActions.types';

export const quickActions: QuickActions = {
  setItems(items) {
    // Some launchers have no shortcuts.
    Shortcuts.setItems(items.map(({type, title, icon}) => ({id: type, title, icon, params: {url: ''}}))).catch(
      () => {},
    );
  },
  onChosen(listener) {
    if (Shortcuts.initial) listener(Shortcuts.initial.id);
    const subscription = Shortcuts.addListener(({id}) => listener(id));
    return () => subscription.remove();
  },
};
