import type {ICONS} from '@/core/look/icons';
import type {TextKey} from '@/i18n';
import {PLATFORM_TYPE, type GamePlatform} from '../gamePlatform';

export type LobbyPage = 'news' | 'favourites' | 'all' | keyof typeof PLATFORM_TYPE;

/** How far the platform list is known: before its first answer it must not look empty. */
export type ListReading = 'unread' | 'read' | 'failed';

export const PAGE_TABS: Record<LobbyPage, {label: TextKey; icon: keyof typeof ICONS}> = {
  news: {label: 'page.Game_Information', icon: 'vq_game_info'},
  favourites: {label: 'page.Game_Favourite', icon: 'vq_game_love'},
  all: {label: 'page.Game_All', icon: 'vq_game_all'},
  live: {label: 'page.Game_Live', icon: 'vq_game_live'},
  slots: {label: 'page.Game_Slots01', icon: 'vq_game_slots'},
  sports: {label: 'page.Game_Sports', icon: 'vq_game_sports'},
  lottery: {label: 'page.Game_Lottery', icon: 'vq_game_lottery'},
};

export const CASH_PAGES: readonly LobbyPage[] = ['news', 'favourites', 'all', 'live', 'slots', 'sports', 'lottery'];
export const CREDIT_PAGES = CASH_PAGES.filter((page) => page !== 'favourites');

/** The tiles of each page that shows the platform list. */
export function platformsByPage(all: readonly GamePlatform[]) {
  const ofType = (type: number) => all.filter(({PlatformType}) => PlatformType === type);
  const {live, slots, sports, lottery} = PLATFORM_TYPE;
  return {all, live: ofType(live), slots: ofType(slots), sports: ofType(sports), lottery: ofType(lottery)};
}

/** How far a strip that is `overflow` wider than the screen is scrolled while the tab at this place is chosen. */
export const stripOffset = (index: number, overflow: number) => (overflow * Math.min(Math.max(index - 1, 0), 4)) / 4;
