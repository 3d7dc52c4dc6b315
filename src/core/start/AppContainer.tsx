import {useEffect, useState, useSyncExternalStore, type PropsWithChildren} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {noteAppWidth} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import type {ThemeKey} from '@/core/look/palettes';
import {isTypingInApp} from '@/core/look/TextInput';
import {useKeyboardUp} from '@/core/look/useKeyboardUp';
import {FloatingHomeButton} from '@/core/navigation/FloatingHomeButton';
import {handleSubPageCheck, waitsBelowBar} from '@/core/navigation/homeButtonRules';
import {goHome} from '@/core/navigation/navActions';
import {AlertDialog} from '@/core/overlay/AlertDialog';
import {ConfirmModal} from '@/core/overlay/ConfirmModal';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {isTakenOver} from '@/core/session/globalError';
import {GlobalErrorDialog} from '@/core/session/GlobalErrorDialog';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {EventHub} from '@/core/store/eventHub';
import {useAppSelector, useAppStore} from '@/core/store/hooks';
import {UpdateDialog} from '@/core/updates/UpdateDialog';
import {ownText, t} from '@/i18n';
import {device} from '@/platform/device/device';
import {keepAwake} from '@/platform/device/keepAwake';
import {AppFrame} from '@/platform/views/AppFrame';
import {launch} from './launch';
import {MaintenanceOverlay} from './MaintenanceOverlay';
import type {StartUp} from './startUp';

type Start = {startUp: StartUp};

/** Starts the app, and draws its child, the navigator, under the layers that concern the whole app. */
export function AppContainer({startUp, children}: PropsWithChildren<Start>) {
  return (
    <View
      style={styles.app}
      onLayout={({nativeEvent}) => noteAppWidth(nativeEvent.layout.width)}
      // A touch that no control takes puts the keyboard away. A web page would lose every touch that is claimed here.
      onStartShouldSetResponder={isTypingInApp}
      onResponderRelease={() => Keyboard.dismiss()}
    >
      <AppFrame>
        <OverlayHost>{children}</OverlayHost>
        <AppLayers startUp={startUp} />
      </AppFrame>
    </View>
  );
}

/** Stands apart so that a step of navigation does not draw all layers. */
function HomeButtonOfRoute(button: {theme: ThemeKey; onPress: () => void}) {
  const isShow = useAppSelector(({nav}) => handleSubPageCheck(nav));
  const isBelowBar = useAppSelector(({nav}) => waitsBelowBar(nav));
  const isTyping = useKeyboardUp();
  return <FloatingHomeButton {...button} isShow={isShow && !isTyping} isBelowBar={isBelowBar} />;
}

function AppLayers({startUp}: Start) {
  const store = useAppStore();
  const theme = useAppSelector((state) => state.theme.currentTheme);
  useLocale();

  const [isWaitingForOtherTab, setWaitingForOtherTab] = useState(false);
  const [isFull, setFull] = useState(false);
  const update = useSyncExternalStore(startUp.updater.subscribe, startUp.updater.getState);
  useEffect(() => launch(store, startUp, {setWaitingForOtherTab, tellFull: () => setFull(true)}), [store, startUp]);
  // A phone that lies there with a dialog that nobody answers may go to sleep.
  const isInUse = useAppSelector((state) => !isTakenOver(state));
  useEffect(() => (isInUse && device.os === 'android' ? keepAwake() : undefined), [isInUse]);

  function goToGames() {
    store.dispatch(goHome());
    EventHub.emiteHomeAction();
    emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL);
  }

  return (
    <>
      <HomeButtonOfRoute theme={theme} onPress={goToGames} />
      <UpdateDialog
        {...update}
        theme={theme}
        callback={() => void startUp.update()}
        onSkip={startUp.updater.skipHotUpdate}
      />
      <MaintenanceOverlay />
      <GlobalErrorDialog theme={theme} />
      <ConfirmModal visible={isWaitingForOtherTab} title={ownText('otherTab')} theme={theme} />
      <ConfirmModal
        visible={isFull}
        title={ownText('phoneFull')}
        theme={theme}
        confirmTitle={t('page.Common_Confirm')}
        confirmAction={() => setFull(false)}
      />
      <AlertDialog level="containerAlert" ref={(dialog) => startUp.setAlertDialog(dialog)} />
    </>
  );
}

const styles = StyleSheet.create({app: {flex: 1}});
