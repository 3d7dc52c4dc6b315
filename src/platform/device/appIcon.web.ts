import type {IconSwitch} from './appIcon.types';

/** A page has no launcher icon. */
export const SwitchIconManager: IconSwitch = {changeAppIcon: () => Promise.resolve(false)};
