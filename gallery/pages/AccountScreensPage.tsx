/*
 * Offers a button for each listed screen, and replaces the list by the screen that is pressed,
 * opened with its sample parameters. Nothing is shown until the sign-in is done and the store
 * holds a nested route. The screen then borrows that route, with its own `params` put in, because
 * no navigator passes one here. `shown` is never cleared, so the list returns only when the page
 * is mounted anew.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {containerHoc} from '@/core/navigation/containerHoc';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {GlobalErrorDialog} from '@/core/session/GlobalErrorDialog';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {DeviceManageScreen} from '@/screens/account/devices/DeviceManageScreen';
import {RegisterVerifyScreen} from '@/screens/account/register/RegisterVerifyScreen';
import {AgreementPlaceholderScreen} from '@/screens/account/unrouted/AgreementPlaceholderScreen';
import {BankCardCodeScreen} from '@/screens/account/unrouted/BankCardCodeScreen';
import {BindRecommendersScreen} from '@/screens/account/unrouted/BindRecommendersScreen';
import {DeviceBindCodeScreen} from '@/screens/account/unrouted/DeviceBindCodeScreen';
import {LoadingModal} from '@/screens/account/unrouted/LoadingModal';
import {PlayerSearchScreen} from '@/screens/account/unrouted/PlayerSearchScreen';
import {NicknameScreen} from '@/screens/security/profile/NicknameScreen';
import {PromoQrScreen} from '@/screens/security/qrCode/PromoQrScreen';
import {RealNameFailScreen} from '@/screens/security/realName/RealNameFailScreen';
import {Sheet, type PageProps} from '../Specimen';
import {useSignIn} from '../useSignIn';

/** The screen lies where the navigation believes the splash screen to be, so that it counts as the top one. */
const SCREENS: Record<string, [screen: ScreenClass, params?: object]> = {
  devices: [DeviceManageScreen],
  creditDevice: [DeviceManageScreen, {isCredit: true}],
  deviceCode: [DeviceBindCodeScreen, {type: 0, PhoneNo: '60-123010001'}],
  deviceCodeByEmail: [DeviceBindCodeScreen, {type: 1, Email: 'player001@example.com'}],
  agreement: [AgreementPlaceholderScreen],
  addCard: [BankCardCodeScreen, {fromPage: 'banklist', BankCode: 'MBB', AccountNo: '5140123456'}],
  removeCard: [BankCardCodeScreen, {fromPage: 'removebank', ID: 7}],
  registerVerify: [RegisterVerifyScreen, {referrerInfo: {UserId: '30002'}}],
  playerSearch: [PlayerSearchScreen],
  playerBinding: [
    BindRecommendersScreen,
    {UserId: '10002', PlayerName: 'Wei Ming', PhoneNo: '60123010002', AvatarId: 2},
  ],
  nickname: [NicknameScreen],
  promotionCode: [PromoQrScreen],
  realNameFailure: [RealNameFailScreen, {Reason: 'The name differs from the card'}],
};

/** The device list and the screens without a route, signed in to the simulator that serves the gallery. */
export function AccountScreensPage({theme}: PageProps) {
  const dispatch = useAppDispatch();
  const below = useAppSelector(({nav}) => nav.routes[0].routes[0]);
  const isSignedIn = useSignIn();
  // The wrapped screen is made once per press and kept here. Calling `containerHoc` during render
  // could give React a new component type each time, which would mount the screen again and lose
  // its state. It sits in an object because React would take a bare function passed to `show` for
  // an updater and call it.
  const [shown, show] = useState<{Screen: ReturnType<typeof containerHoc>; params?: object}>();

  // Has to stay below the hooks, which React needs to run in the same order on every render.
  if (!isSignedIn || !below) return null;
  if (shown) {
    return (
      <View style={{flex: 1}}>
        <shown.Screen route={{...below, params: shown.params}} />
        <GlobalErrorDialog theme={theme} />
      </View>
    );
  }
  // The last button opens no screen: it only dispatches the loading action, while `LoadingModal`
  // is mounted along with the list.
  return (
    <Sheet>
      {Object.entries(SCREENS).map(([name, [screen, params]]) => (
        <AppButton key={name} theme={theme} title={name} onPress={() => show({Screen: containerHoc(screen), params})} />
      ))}
      <AppButton
        theme={theme}
        title="loadingModal"
        onPress={() => dispatch({type: ACTION_TYPES.APP_SHOW_LOADING, loading: true})}
      />
      <LoadingModal />
    </Sheet>
  );
}
