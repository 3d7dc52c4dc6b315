import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {ownText} from '@/i18n';
import {PullToRefresh} from '@/platform/views/PullToRefresh';
import type {PullToRefreshProps} from '@/platform/views/PullToRefresh.types';

export type ListRefreshProps = Omit<PullToRefreshProps, 'color' | 'label'> & {theme: ThemeKey};

/** The `refreshControl` of any list or scroll view. React Native's own does nothing in the browser. */
export function ListRefresh({theme, ...control}: ListRefreshProps) {
  return <PullToRefresh {...control} color={THEME_PALETTES[theme].themeColor} label={ownText('refresh')} />;
}
