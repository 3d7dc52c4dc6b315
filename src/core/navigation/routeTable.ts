import type {Component} from 'react';
import type {RootState} from '@/core/store/state';
import type {ContactsPage, ScreenName, TabName, TabSetName} from './routeKinds';

/** Any class derived from `BaseScreen`. */
export type ScreenClass = (new (props: never) => Component<object>) & {select?: (state: RootState) => object};

export type RouteEntry = {screen: () => ScreenClass};

export type RouteTable = {
  screens: Partial<Record<ScreenName, RouteEntry>>;
  /** The contacts tab has no screen but those of its pages. */
  tabSets: Record<TabSetName, Record<Exclude<TabName, 'contacts'> | ContactsPage, RouteEntry>>;
  /** A class derived from `BaseTabBar`, for all tab sets. */
  tabBar: RouteEntry | undefined;
};
