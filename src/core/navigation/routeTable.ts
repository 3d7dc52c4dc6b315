import type {Component} from 'react';
import type {RootState} from '@/core/store/state';
import type {ScreenName, TabName, TabSetName} from './routeKinds';

/** Any class derived from `BaseScreen`. */
export type ScreenClass = (new (props: never) => Component<object>) & {select?: (state: RootState) => object};

export type RouteEntry = {screen: () => ScreenClass};

export type RouteTable = {
  screens: Partial<Record<ScreenName, RouteEntry>>;
  /** The screen of a `contacts` tab is that of its only page, `chatContacts`. */
  tabSets: Record<TabSetName, Record<TabName, RouteEntry>>;
  /** A class derived from `BaseTabBar`, for all tab sets. */
  tabBar: RouteEntry | undefined;
};
