import {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {enableScreens, Screen, ScreenContainer, screensEnabled} from 'react-native-screens';
import {useAppSelector} from '@/core/store/hooks';
import {bindScreen} from './containerHoc';
import {drawRoute} from './drawRoute';
import type {NavRoute} from './navState';
import {currentPath, mainStack} from './navUtil';
import {isTabSet, TABS} from './routeKinds';
import type {RouteEntry, RouteTable} from './routeTable';

// Phones have this on anyway. In the browser it takes the tabs that do not show out of the page's layout and focus order.
if (!screensEnabled()) enableScreens();

const DETACHED = 0;
const ATTACHED = 2;

export const TabSet = memo(function TabSet({routes, routeKey}: {routes: RouteTable; routeKey: string}) {
  const route = useAppSelector(({nav}) => mainStack(nav).find(({key}) => key === routeKey));
  if (!route || !isTabSet(route.routeName)) return null;
  const entries = routes.tabSets[route.routeName];
  return (
    <View style={StyleSheet.absoluteFill} testID={`screen-${route.routeName}`}>
      <ScreenContainer hasTwoStates style={styles.tabs}>
        {TABS.map((name, index) => {
          const tab = route.routes?.[index];
          return tab && <Tab key={tab.key} entry={entries[name]} tab={tab} isShown={index === route.index} />;
        })}
      </ScreenContainer>
      {routes.tabBar && drawRoute(routes.tabBar, route, bindScreen)}
    </View>
  );
});

/** Mounted when it first shows, and kept from then on. */
const Tab = memo(function Tab({entry, tab, isShown}: {entry: RouteEntry; tab: NavRoute; isShown: boolean}) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  if (!wasShown) return null;
  return (
    <Screen activityState={isShown ? ATTACHED : DETACHED} aria-hidden={!isShown} style={StyleSheet.absoluteFill}>
      {drawRoute(entry, currentPath(tab).at(-1) ?? tab)}
    </Screen>
  );
});

const styles = StyleSheet.create({tabs: {flex: 1, overflow: 'hidden'}});
