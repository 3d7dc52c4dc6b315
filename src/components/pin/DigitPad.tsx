import {memo, use, useEffect, type ReactNode} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {ICONS} from '@/core/look/icons';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {LayerContext} from '@/core/overlay/LayerContext';
import {t} from '@/i18n';
import {screenMetrics} from '@/platform/device/screen';
import {KeyPlate, useKey} from '@/platform/views/KeyPlate';
import {onDigitKeys} from '@/platform/views/keys';
import type {DigitKeyListener} from '@/platform/views/keys.types';

const {deviceWidth, isPad} = DeviceInfo;

const KEYS_HEIGHT = isPad ? 238 : (deviceWidth * 2) / 3;
const GAP = isPad ? 6 : 1;
const KEY_WIDTH = (deviceWidth - (isPad ? 4 : 2) * GAP) / 3;
const KEY_HEIGHT = isPad ? 48 : (KEYS_HEIGHT - 3 * GAP) / 4;

/** With the strip that keeps the last row clear of an iPhone's home indicator. */
const DIGIT_PAD_HEIGHT = KEYS_HEIGHT + screenMetrics.insets.bottom;

const PRESSED_OPACITY = 0.5;

const UPPER_ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
];

/**
 * Stands in for the system's keyboard, which never sees a PIN. It takes every press, however fast.
 * Given functions that stay the same, it is not drawn again while digits are typed.
 */
export const DigitPad = memo(function DigitPad({onDigit, onDelete}: DigitKeyListener) {
  const isCovered = (use(LayerContext) ?? 'none') !== 'none';
  useEffect(() => (isCovered ? undefined : onDigitKeys({onDigit, onDelete})), [isCovered, onDigit, onDelete]);

  const digitKey = (digit: string) => (
    <Key key={digit} label={digit} onPress={() => onDigit(digit)}>
      <Text selectable={false} style={styles.digit}>
        {digit}
      </Text>
    </Key>
  );

  return (
    <KeyPlate style={styles.pad}>
      {UPPER_ROWS.map((digits) => (
        <View key={digits.join()} style={styles.row}>
          {digits.map(digitKey)}
        </View>
      ))}
      <View style={styles.row}>
        <View style={[styles.key, styles.grey]} />
        {digitKey('0')}
        <Key label={t('page.Common_Delete')} onPress={onDelete} style={styles.grey}>
          <SvgIcon name={ICONS.vq_keyboard_del} width={KEY_WIDTH / 2} height={KEY_HEIGHT / 2} />
        </Key>
      </View>
    </KeyPlate>
  );
});

type KeyProps = {label: string; onPress: () => void; style?: ViewStyle; children: ReactNode};

function Key({label, onPress, style, children}: KeyProps) {
  const {ref, isHeld} = useKey(onPress);
  return (
    <Touchable
      ref={ref}
      aria-label={label}
      activeOpacity={PRESSED_OPACITY}
      onPress={() => onPress()}
      style={[styles.key, style, isHeld && {opacity: PRESSED_OPACITY}]}
    >
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pad: {
    height: DIGIT_PAD_HEIGHT,
    // In a low split window the amount and the dots need the other half.
    maxHeight: '50%',
    justifyContent: 'center',
    gap: GAP,
    paddingHorizontal: isPad ? GAP : 0,
    paddingBottom: screenMetrics.insets.bottom,
    backgroundColor: StyleConstants.lineColor,
  },
  row: {flexDirection: 'row', gap: GAP, height: KEY_HEIGHT, flexShrink: 1},
  key: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: isPad ? 8 : 0,
    backgroundColor: StyleConstants.whiteColor,
  },
  grey: {backgroundColor: StyleConstants.fillColor},
  digit: {fontSize: StyleConstants.textBigger, fontWeight: 'bold', color: StyleConstants.darkColor},
});
