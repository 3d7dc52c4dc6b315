import * as Shortcuts from 'expo-quick-actions';
import {Platform} from 'react-native';
import {handedOn} from './links';
import type {QuickActions} from './quickActions.types';

/** Android has the icons among its resources; on iOS the system's own signs stand for them. */
const IOS_ICONS: Record<string, string> = {scanning: 'symbol:qrcode.viewfinder', modular: 'symbol:qrcode'};
const iconOf = (name: string) => (Platform.OS === 'ios' ? IOS_ICONS[name] : name);

/** The shortcut that has started the app, until it is told. */
let {initial} = Shortcuts;

export const quickActions: QuickActions = {
  setItems(items) {
    // Some launchers have no shortcuts.
    Shortcuts.setItems(
      items.map(({type, title, icon}) => ({id: type, title, icon: iconOf(icon), params: {url: ''}})),
    ).catch(() => {});
  },
  onChosen(listener) {
    const first = initial;
    initial = undefined;
    // Not to a script that has started itself again: the one before it has told it.
    if (first) void handedOn().then((link) => link === null && listener(first.id));
    const subscription = Shortcuts.addListener(({id}) => listener(id));
    return () => subscription.remove();
  },
};
