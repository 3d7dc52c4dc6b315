/*
 * Draws one saved card as a radio button: logo, currency, number and a round mark at the end. It
 * keeps no state of its own; a press goes to the picker, which moves the mark and passes
 * `isSelected` back down.
 */
import {StyleSheet, View} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {bankHelper, logoOf} from './bankHelper';
import {RoundBankLogo} from './BankLogo';
import type {BankChoiceProps} from './BankTile';
import {CurrencyTag} from './CurrencyTag';

/** A saved card in the picker. It takes every press: were a quick correction dropped, the wrong card would be paid. */
export function SavedCardRow({theme, bank, isSelected, disabled, onPress}: BankChoiceProps) {
  const palette = THEME_PALETTES[theme];
  // The name is not drawn and serves only the spoken label. There is no fallback to the code here,
  // so a card without a name may yield an empty string.
  const name = bankHelper.getBankName(bank.BankCode, bank.BankName);
  const mark = isSelected
    ? {borderColor: palette.themeColor, backgroundColor: palette.themeColor}
    : {borderColor: palette.bgColor_03};
  // Empty parts are filtered out of the label, so a card with only the name First is read as
  // "First", without stray commas.
  return (
    <Touchable
      role="radio"
      aria-label={[name, bank.Currency, bank.BankCard].filter(Boolean).join(', ')}
      aria-checked={isSelected}
      activeOpacity={0.8}
      disabled={disabled}
      style={[
        styles.row,
        {backgroundColor: palette.bgColor_01, borderColor: isSelected ? palette.themeColor : palette.bgColor_01},
        disabled && styles.disabled,
      ]}
      onPress={onPress}
    >
      <RoundBankLogo theme={theme} source={logoOf(bank)} />
      <CurrencyTag theme={theme} currency={bank.Currency} />
      <Text numberOfLines={2} style={[styles.number, {color: palette.txtDarkColor}]}>
        {bank.BankCard}
      </Text>
      <View style={[styles.mark, mark]}>
        {isSelected && <SvgIcon name={ICONS.vq_select} size={15} color={palette.btnColor} />}
      </View>
    </Touchable>
  );
}

/**
 * The row has its border in both states, and unselected it takes the background's colour, so
 * marking a card does not shift its content. `flex: 1` with `minWidth: 0` lets a long number
 * shrink and wrap instead of pushing the mark out.
 */
const styles = StyleSheet.create({
  row: {
    height: 64,
    marginHorizontal: 17,
    marginBottom: 8,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 5,
    borderWidth: 1,
  },
  disabled: {opacity: 0.4},
  number: {flex: 1, minWidth: 0, fontSize: StyleConstants.textBig},
  mark: {width: 23, height: 23, borderRadius: 11.5, borderWidth: 1, alignItems: 'center', justifyContent: 'center'},
});
