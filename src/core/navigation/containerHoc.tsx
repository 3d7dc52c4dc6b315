import {memo, useLayoutEffect, useState, type ComponentClass} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';
import {shallowEqual} from 'react-redux';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DrawingBoundary} from '@/core/basics/DrawingBoundary';
import {AlertDialog, type AlertHandle} from '@/core/overlay/AlertDialog';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import type {ScreenProps} from './BaseScreen';
import type {NavRoute} from './navState';
import {currentPath} from './navUtil';
import type {PageName} from './pages';
import type {ScreenClass} from './routeTable';
import {addAlert} from './screenAlerts';
import {ScreenFailure} from './ScreenFailure';
import {ScreenTimers} from './screenTimers';

const NOTHING = {};

const drawFailure = (retry: () => void) => <ScreenFailure onRetry={retry} />;

/** Gives a class its properties from the store and the route, its timers and its alert dialog. It fails alone. */
export function bindScreen(screenClass: ScreenClass) {
  // A route's parameters were checked against its name where it was opened; the state does not keep their type.
  const Screen = screenClass as ComponentClass<Omit<ScreenProps<PageName>, 'params'> & {params: object}>;
  const select = screenClass.select ?? (() => NOTHING);
  const keepAlert = (dialog: AlertHandle | null) => (dialog ? addAlert(screenClass, dialog) : undefined);

  function BoundScreen({route}: {route: NavRoute}) {
    const selected = useAppSelector(select, shallowEqual);
    const theme = useAppSelector((state) => state.theme.currentTheme);
    // Texts are looked up while drawing, so a new language needs nothing but another drawing.
    useAppSelector((state) => state.i18n);
    const dispatch = useAppDispatch();
    const [timers] = useState(() => new ScreenTimers());
    useLayoutEffect(() => timers.open(), [timers]);

    // The dialog draws in the overlay. It comes first so that the screen can use it in `componentDidMount`.
    return (
      <>
        <AlertDialog ref={keepAlert} />
        <Screen
          {...selected}
          route={route}
          params={route.params ?? NOTHING}
          theme={theme}
          dispatch={dispatch}
          timers={timers}
        />
      </>
    );
  }

  return memo(function GuardedScreen({route}: {route: NavRoute}) {
    return (
      <DrawingBoundary fallback={drawFailure}>
        <BoundScreen route={route} />
      </DrawingBoundary>
    );
  });
}

/** Binds a screen and lays it out over the whole window, inside the safe area on an iPhone with a notch. */
export function containerHoc(screenClass: ScreenClass) {
  const BoundScreen = bindScreen(screenClass);
  return memo(function ScreenContainer({route}: {route: NavRoute}) {
    const Box = DeviceInfo.isIphoneX ? SafeAreaView : View;
    const isCovered = useAppSelector(({nav}) => !currentPath(nav).some(({key}) => key === route.key));
    return (
      <Box style={StyleSheet.absoluteFill} testID={`screen-${route.routeName}`}>
        <CoveredContext value={isCovered}>
          <BoundScreen route={route} />
        </CoveredContext>
      </Box>
    );
  });
}
