/*
 * Mounts the app's navigation container on a small made-up route table, so that pushes, resets,
 * tab jumps and the back button can be tried without the real screens. Every route name in the
 * table leads to the same screen class, which shows its route name as the title and lists rows
 * that dispatch navigation actions. The tab bar draws one button per tab and leaves the jump to
 * its base class. Screens and the back button both act by dispatching to the store.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {SettingRow} from '@/components/rows/SettingRow';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {BaseTabBar} from '@/core/navigation/BaseTabBar';
import {HigherAppContainer} from '@/core/navigation/HigherAppContainer';
import {goBack} from '@/core/navigation/navActions';
import {TABS} from '@/core/navigation/routeKinds';
import type {RouteTable} from '@/core/navigation/routeTable';
import {useAppDispatch} from '@/core/store/hooks';
import {onBackButton} from '@/platform/device/backButton';

/**
 * Typed for one route but mounted for all of them, so `routeName` is the one thing it reads from
 * its route. The alert handle comes from the base class.
 */
class SampleScreen extends BaseScreen<'splash'> {
  render() {
    const {theme, route, dispatch} = this.props;
    // Each key is both the row's title and its React key, so the titles must stay distinct.
    const steps = {
      'Push a screen': () => dispatch({type: 'Navigation/PUSH', routeName: 'wallet'}),
      'Push a modal': () => dispatch({type: 'Navigation/PUSH', routeName: 'game'}),
      'Reset to the cash tabs': () => dispatch({type: 'Navigation/RESET', routeName: 'tab'}),
      'Reset to the credit tabs': () => dispatch({type: 'Navigation/RESET', routeName: 'C_tabs'}),
      'Reset to the sign-in': () => dispatch({type: 'Navigation/RESET', routeName: 'login'}),
      'Show an alert': () => this.alert.show({title: route.routeName, confirmTitle: 'OK', theme}),
    };
    return (
      <View>
        <NavBar theme={theme} title={route.routeName} />
        <TextInput aria-label="Note" placeholder="Note" style={styles.note} />
        {Object.entries(steps).map(([title, step]) => (
          <SettingRow key={title} theme={theme} title={title} callback={step} />
        ))}
      </View>
    );
  }
}

/**
 * Selection goes by position while the jump goes by name: the button is marked when its place in
 * `TABS` equals `route.index`. The order of `TABS` therefore has to match the order of the tab
 * routes.
 */
class SampleTabBar extends BaseTabBar {
  render() {
    return (
      <View role="tablist" aria-label={this.props.route.routeName} style={styles.bar}>
        {TABS.map((tab, index) => (
          <DebouncedTouchable
            key={tab}
            role="tab"
            aria-selected={index === this.props.route.index}
            onPress={() => this.jumpTo(tab)}
          >
            <Text>{tab}</Text>
          </DebouncedTouchable>
        ))}
      </View>
    );
  }
}

const sample = {screen: () => SampleScreen};
const tabs = {
  home: sample,
  chatContacts: sample,
  mucContacts: sample,
  games: sample,
  transferRecord: sample,
  my: sample,
};
const sampleRoutes: RouteTable = {
  screens: {splash: sample, login: sample, wallet: sample, game: sample},
  tabSets: {tab: tabs, C_tabs: tabs, C_P_tabs: tabs},
  tabBar: {screen: () => SampleTabBar},
};

export function NavigationPage() {
  const dispatch = useAppDispatch();
  // Whatever `onBackButton` returns becomes the effect's cleanup, and the handler answers with the
  // result of `goBack` turned into a boolean.
  useEffect(() => onBackButton(() => Boolean(dispatch(goBack()))), [dispatch]);
  return <HigherAppContainer routes={sampleRoutes} />;
}

const styles = StyleSheet.create({
  note: {padding: 15},
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingVertical: 20,
    flexDirection: 'row',
    justifyContent: 'space-around',
    backgroundColor: '#FFFFFF',
  },
});
