import * as Shortcuts from 'expo-quick-actions';
import {Platform} from 'react-native';
import type {QuickActions} from './quickActions.types';
import {startReason} from './startReason';

/** Android has the icons among its resources; on iOS the system's own signs stand for them. */
const IOS_ICONS: Record<string, string> = {scanning: 'symbol:qrcode.viewfinder', modular: 'symbol:qrcode'};
const iconOf = (name: string) => (Platform.OS === 'ios' ? IOS_ICONS[name] : name);

/** Each script marks its shortcuts: by that a press is known from an earlier one, which the system may still name. */
const press = String(Date.now());

export const quickActions: QuickActions = {
  setItems(items) {
    // Some launchers have no shortcuts.
    Shortcuts.setItems(
      items.map(({type, title, icon}) => ({id: type, title, icon: iconOf(icon), params: {url: '', press}})),
    ).catch(() => {});
  },
  onChosen(listener) {
    const {initial} = Shortcuts;
    const named = initial && {id: initial.id, press: String(initial.params?.press)};
    void startReason.shortcut(named).then((id) => id && listener(id));
    const subscription = Shortcuts.addListener(({id}) => listener(id));
    return () => subscription.remove();
  },
};
