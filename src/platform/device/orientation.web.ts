import type {Orientation} from './orientation.types';

/** Browsers lock only pages that fill the screen, so the window's shape decides alone. */
export const orientation: Orientation = {
  lockPortrait() {},
  lockLandscape() {},
  unlock() {},
  onChange(listener) {
    const portrait = matchMedia('(orientation: portrait)');
    const tell = () => listener(portrait.matches);
    portrait.addEventListener('change', tell);
    return () => portrait.removeEventListener('change', tell);
  },
};
