import {appRecord} from '@/platform/appRecord';
import type {ThemeKey} from './palettes';

let chosen: ThemeKey | undefined;

/** The key that the theme slice last set, for code that has neither a `theme` property nor the store. */
export const getCurrentTheme = (): ThemeKey => chosen ?? appRecord.name;

export function setCurrentTheme(theme: ThemeKey) {
  chosen = theme;
}
