import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {
  BaseNavigationContainer,
  DefaultTheme,
  LinkingContext,
  useNavigationContainerRef,
} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {memo, useEffect, useRef, useState, type ComponentType} from 'react';
import {LogBox, StyleSheet, View} from 'react-native';
import {enableScreens, screensEnabled} from 'react-native-screens';
import {useAppSelector} from '../store/hooks';
import {bindScreen, containerHoc} from './containerHoc';
import type {NavRoute, NavState} from './navState';
import {currentPath, mainStack, openModals} from './navUtil';
import {isModal, isScreen, isTabSet, TABS, type TabName} from './routeKinds';
import type {RouteEntry, RouteTable, ScreenClass} from './routeTable';

// React Navigation knows only three kinds of card, and hands each the store's route as its one parameter.
type Drawn = {route: NavRoute};
const Stack = createNativeStackNavigator<Record<'card' | 'modal' | 'tabSet', Drawn>>();
const Tabs = createBottomTabNavigator<Record<TabName, Drawn>>();

// Phones have this on anyway. In the browser it takes the tabs that do not show out of the page's layout and focus order.
if (!screensEnabled()) enableScreens();
// Parameters may hold callbacks: the navigation state is never saved.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

const NO_LINKING = {};

/**
 * Draws the `nav` slice; React Navigation never changes that by itself.
 * Its base container is the one without back button, deep links and page title, all of which are the app's business.
 */
export function HigherAppContainer({routes}: {routes: RouteTable}) {
  const nav = useAppSelector((state) => state.nav);
  const container = useNavigationContainerRef();
  const [initialState] = useState(() => drawnState(nav));
  const drawn = useRef(nav);

  useEffect(() => {
    if (drawn.current === nav) return;
    drawn.current = nav;
    container.resetRoot(drawnState(nav));
  }, [container, nav]);

  return (
    <LinkingContext value={NO_LINKING}>
      <BaseNavigationContainer ref={container} initialState={initialState} theme={DefaultTheme}>
        <AppNavigator routes={routes} />
      </BaseNavigationContainer>
    </LinkingContext>
  );
}

/** Both stacks as one: with a stack inside a stack, a reset from a tab set shows the old tabs again. */
function drawnState(nav: NavState) {
  const routes = [...mainStack(nav), ...openModals(nav)].map((route) => {
    const card = {key: route.key, params: {route}};
    if (!route.routes) return {...card, name: isModal(route.routeName) ? 'modal' : 'card'};
    const tabs = route.routes.map((tab) => ({
      key: tab.key,
      name: tab.routeName,
      params: {route: currentPath(tab).at(-1) ?? tab},
    }));
    return {...card, name: 'tabSet', state: {index: route.index, routes: tabs}};
  });
  return {index: routes.length - 1, routes};
}

const AppNavigator = memo(function AppNavigator({routes}: {routes: RouteTable}) {
  const drawCard = ({route: {params}}: {route: {params: Drawn}}) => {
    const {routeName} = params.route;
    const entry = isScreen(routeName) && routes.screens[routeName];
    return entry && draw(entry, params.route);
  };
  return (
    <Stack.Navigator screenOptions={{headerShown: false, gestureEnabled: false, animation: 'slide_from_right'}}>
      <Stack.Screen name="card">{drawCard}</Stack.Screen>
      <Stack.Screen name="modal" options={{animation: 'slide_from_bottom'}}>
        {drawCard}
      </Stack.Screen>
      <Stack.Screen name="tabSet">{({route}) => <TabSet routes={routes} route={route.params.route} />}</Stack.Screen>
    </Stack.Navigator>
  );
});

const TabSet = memo(function TabSet({routes: {tabSets, tabBar}, route}: {routes: RouteTable; route: NavRoute}) {
  if (!isTabSet(route.routeName)) return null;
  const tabs = tabSets[route.routeName];
  return (
    <View style={StyleSheet.absoluteFill} testID={`screen-${route.routeName}`}>
      <Tabs.Navigator
        backBehavior="none"
        screenOptions={{headerShown: false}}
        tabBar={() => tabBar && draw(tabBar, route, bindScreen)}
      >
        {TABS.map((name) => (
          <Tabs.Screen key={name} name={name}>
            {({route: tab}) => draw(tabs[name], tab.params.route)}
          </Tabs.Screen>
        ))}
      </Tabs.Navigator>
    </View>
  );
});

const wrappers = new WeakMap<RouteEntry, ComponentType<Drawn>>();

/** A class is wrapped when it first opens, and only once, so that its screens stay mounted. */
function draw(entry: RouteEntry, route: NavRoute, wrap: (screen: ScreenClass) => ComponentType<Drawn> = containerHoc) {
  const Wrapper = wrappers.get(entry) ?? wrap(entry.screen());
  wrappers.set(entry, Wrapper);
  return <Wrapper route={route} />;
}
