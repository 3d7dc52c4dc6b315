import {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {enableScreens, Screen, ScreenContainer, screensEnabled} from 'react-native-screens';
import {useAppSelector} from '@/core/store/hooks';
import {bindScreen} from './containerHoc';
import {drawRoute} from './drawRoute';
import type {NavRoute} from './navState';
import {currentPath, mainStack} from './navUtil';
import {isTabSet} from './routeKinds';
import type {RouteEntry, RouteTable} from './routeTable';

// Phones have this on anyway. In the browser it takes the tabs that do not show out of the page's layout and focus order.
if (!screensEnabled()) enableScreens();

const DETACHED = 0;
const ATTACHED = 2;

export const TabSet = memo(function TabSet({routes, routeKey}: {routes: RouteTable; routeKey: string}) {
  const route = useAppSelector(({nav}) => mainStack(nav).find(({key}) => key === routeKey));
  if (!route || !isTabSet(route.routeName)) return null;
  const entries: Partial<Record<string, RouteEntry>> = routes.tabSets[route.routeName];
  const pages = route.routes?.flatMap((tab) => tab.routes ?? tab) ?? [];
  const shown = currentPath(route).at(-1);
  return (
    <View style={StyleSheet.absoluteFill} testID={`screen-${route.routeName}`}>
      <ScreenContainer hasTwoStates style={styles.tabs}>
        {pages.map((page) => {
          const entry = entries[page.routeName];
          return entry && <TabPage key={page.key} entry={entry} page={page} isShown={page === shown} />;
        })}
      </ScreenContainer>
      {routes.tabBar && drawRoute(routes.tabBar, route, bindScreen)}
    </View>
  );
});

/** Mounted when it first shows, and kept from then on. */
const TabPage = memo(function TabPage({entry, page, isShown}: {entry: RouteEntry; page: NavRoute; isShown: boolean}) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  if (!wasShown) return null;
  return (
    <Screen activityState={isShown ? ATTACHED : DETACHED} aria-hidden={!isShown} style={StyleSheet.absoluteFill}>
      {drawRoute(entry, page)}
    </Screen>
  );
});

const styles = StyleSheet.create({tabs: {flex: 1, overflow: 'hidden'}});
