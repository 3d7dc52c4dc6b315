/*
 * Draws one square of the bank grid in layers: the logo, then a border or a dark maintenance veil,
 * then a corner tick if it is selected. It holds no state; the picker decides what is selected or
 * disabled and supplies the press handler. The props type is shared with the saved card row, so
 * that the picker can swap one for the other.
 */
import {Image, StyleSheet, View} from 'react-native';
import {ChosenCorner} from '@/components/form/ChosenCorner';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {bankHelper, logoOf} from './bankHelper';
import {BankLogo} from './BankLogo';
import type {BankRecord} from './bankRecord';
import {TILE_GAP, tileGrid} from './tileGrid';

const SIZES = DeviceInfo.isPad
  ? {corner: 60, check: 28, maintenance: 30, text: StyleConstants.textNormal}
  : {corner: 30, check: 18, maintenance: 15, text: 11};

export type BankChoiceProps = {
  theme: ThemeKey;
  bank: BankRecord;
  /**
   * In the picker this does not occur together with `disabled`, since only a choosable index
   * counts as selected.
   */
  isSelected: boolean;
  disabled: boolean;
  onPress: () => void;
};

/** A bank in the picker's grid. One that is disabled is under maintenance. */
export function BankTile({theme, bank, isSelected, disabled, onPress}: BankChoiceProps) {
  const {themeColor, lineColor_01} = THEME_PALETTES[theme];
  // `||` makes an empty name fall back to the code as well, so a tile with either of them has a
  // label to be read out.
  const name = bankHelper.getBankName(bank.BankCode, bank.BankName || bank.BankCode);
  // The border lies in an absolute layer over the logo, so going from 1 to 2 in width moves
  // nothing.
  const border = isSelected ? {borderWidth: 2, borderColor: themeColor} : {borderWidth: 1, borderColor: lineColor_01};
  return (
    <DebouncedTouchable
      aria-label={disabled ? `${name}, ${t('page.Common_Maintain')}` : name}
      aria-selected={isSelected}
      activeOpacity={0.8}
      disabled={disabled}
      style={styles.tile}
      onPress={onPress}
    >
      <BankLogo source={logoOf(bank)} style={StyleSheet.absoluteFill} />
      {disabled ? (
        <Veil text={t('page.Common_Maintain')} />
      ) : (
        <View style={[StyleSheet.absoluteFill, styles.border, border]} />
      )}
      {isSelected && <ChosenCorner theme={theme} size={SIZES.corner} tickSize={SIZES.check} />}
    </DebouncedTouchable>
  );
}

/**
 * It has no corner radius of its own; the tile's hidden overflow cuts it to shape.
 */
function Veil({text}: {text: string}) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.veil]}>
      <Image aria-hidden source={IMAGES.vq_game_matain} style={styles.maintenance} />
      <Text {...useShrinkToFit(text, 0.6)} style={styles.veilText}>
        {text}
      </Text>
    </View>
  );
}

/**
 * Fixed when the module loads. A phone 375 wide gets 4 columns, so the side is (375 - 5 * 15) / 4
 * = 75.
 */
const {side} = tileGrid(DeviceInfo);
const RADIUS = 8;

/**
 * Tiles carry a gap only on the left and below. Four of them take 4 * (75 + 15) = 360 of 375,
 * which leaves the last 15 as the right-hand gap; the gap on top is the picker's padding.
 */
const styles = StyleSheet.create({
  tile: {
    width: side,
    height: side,
    marginLeft: TILE_GAP,
    marginBottom: TILE_GAP,
    borderRadius: RADIUS,
    overflow: 'hidden',
  },
  border: {borderRadius: RADIUS},
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 3,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  maintenance: {width: SIZES.maintenance, height: SIZES.maintenance},
  veilText: {maxWidth: '100%', fontSize: SIZES.text, textAlign: 'center', color: StyleConstants.whiteColor},
});
