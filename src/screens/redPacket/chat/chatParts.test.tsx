import {screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {NavBar} from '@/components/navBar/NavBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {draw} from '@/core/navigation/routeForTests';
import {makeStore} from '@/core/store/storeForTests';
import {RED_PACKET_CONFIG} from '../../../../simulator/api/serverConfig';
import {Pictured} from '../skin/skinParts';
import {ChatPacketForm} from './ChatPacketForm';
import {PicturedHead} from './chatParts';

afterEach(() => jest.restoreAllMocks());

test.each([
  [2, 'Unopened Ang pao will be refunded after 48 hours'],
  [undefined, undefined],
])('a form promises a refund only when it knows after how many days: %p', (ExpirationDay, promise) => {
  const config = ExpirationDay ? {...RED_PACKET_CONFIG, ExpirationDay} : null;
  const nothing = () => {};
  const terms = {isGroup: false, currency: 'MYR', brand: 'kestov', config};
  draw(makeStore(), <ChatPacketForm {...terms} theme="normal" onAmountChange={nothing} onSend={nothing} />);
  expect(screen.queryByText(/refunded/)?.props.children).toBe(promise);
});

test.each([
  [
    'an iPhone with a notch',
    true,
    44,
    44,
    {marginTop: -44, paddingTop: 44},
    {marginTop: -44, paddingTop: 44, height: 88},
  ],
  [
    'an iPhone with an island',
    true,
    44,
    59,
    {marginTop: -59, paddingTop: 59},
    {marginTop: -59, paddingTop: 59, height: 103},
  ],
  ['a phone whose screens begin at its top', false, 24, 24, {}, {paddingTop: 24, height: 68}],
])('on %s, a head and its bar begin at the top of the window', (_, isIphoneX, statusH, top, head, bar) => {
  jest.replaceProperty(DeviceInfo, 'isIphoneX', isIphoneX);
  jest.replaceProperty(DeviceInfo, 'statusH', statusH);
  jest.replaceProperty(DeviceInfo, 'navH', statusH + 44);
  draw(
    makeStore(),
    <SafeAreaInsetsContext value={{top, bottom: 34, left: 0, right: 0}}>
      <PicturedHead theme="normal" />
    </SafeAreaInsetsContext>,
  );
  const frameOf = (type: ComponentType<never>) => {
    const {style} = screen.UNSAFE_getByType(type).findByType(View).props as ViewProps;
    const {marginTop, paddingTop, height} = StyleSheet.flatten(style)!;
    return {marginTop, paddingTop, height};
  };
  expect({...frameOf(Pictured), height: undefined}).toEqual(head);
  expect(frameOf(NavBar)).toEqual(bar);
});
