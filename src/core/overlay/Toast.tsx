import {ICONS} from '@/core/look/icons';
import type {ThemeKey} from '@/core/look/palettes';
import {overlay} from './overlay';
import {CurrencyMenu, TextMenu, type PopMenuItem} from './PopMenu';
import {ToastBox} from './ToastBox';

const DEFAULT_TIME = 2000;
/** For a text of several lines. */
export const TIME_TO_READ = 5000;
const DEFAULT_SIDE_OFFSET = 10;

type ToastOptions = {
  title?: string;
  /** Milliseconds until it goes. */
  time?: number;
  /** Runs when the time is over, even if the toast has been hidden or replaced by then. */
  callback?: () => void;
};

type OnSelect = (index: number) => void;

const slot = overlay.slot('notice');

function showTimed(icon: string, {title, time, callback}: ToastOptions) {
  const remove = slot.show(<ToastBox icon={icon} text={title} />);
  setTimeout(() => {
    remove();
    callback?.();
  }, time || DEFAULT_TIME);
}

const closingMenu = (onSelect: OnSelect) => ({
  onClose: slot.hide,
  onSelect: (index: number) => {
    slot.hide();
    onSelect(index);
  },
});

/** Short messages and the menus under the navigation bar. Each one replaces the one before. */
export const Toast = {
  /** A spinner with a text. Returns what removes this toast, but not one that has replaced it. */
  show: (text?: string): (() => void) => slot.show(<ToastBox text={text} />),

  showSuccess: (options: ToastOptions) => showTimed(ICONS.vq_toast_success, options),

  showError: (options: ToastOptions) => showTimed(ICONS.vq_toast_fail, options),

  hidden: () => {
    slot.hide();
    return true;
  },

  showPopMenu: (
    items: readonly PopMenuItem[],
    theme: ThemeKey,
    onSelect: OnSelect,
    offsetTop = 0,
    offsetSide = DEFAULT_SIDE_OFFSET,
    alignLeft = false,
  ) => {
    const place = {offsetTop, offsetSide: offsetSide || DEFAULT_SIDE_OFFSET, alignLeft};
    slot.show(<TextMenu items={items} theme={theme} place={place} {...closingMenu(onSelect)} />, 'shut');
  },

  /** The items' titles are currency codes. */
  showPopMenuCurrency: (
    items: readonly PopMenuItem[],
    theme: ThemeKey,
    onSelect: OnSelect,
    selected?: string,
    offsetRight = DEFAULT_SIDE_OFFSET,
    offsetTop = -10,
  ) => {
    const place = {offsetTop, offsetSide: offsetRight || DEFAULT_SIDE_OFFSET, alignLeft: false};
    slot.show(
      <CurrencyMenu items={items} theme={theme} place={place} selected={selected} {...closingMenu(onSelect)} />,
      'shut',
    );
  },
};
