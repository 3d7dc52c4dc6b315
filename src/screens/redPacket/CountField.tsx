import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

type CountFieldProps = InputFieldProps & {theme: ThemeKey; isTooMany?: boolean};

/** For how many shares a packet is to have. */
export const CountField = memo(function CountField({isTooMany, ...field}: CountFieldProps) {
  const {txtRedColor, txtDarkColor} = THEME_PALETTES[field.theme];
  const colour = {color: isTooMany ? txtRedColor : txtDarkColor};
  return (
    <InputField
      keyboardType={InputField.type}
      reg={INPUT_PATTERNS.number}
      style={FieldStyles.row}
      titleStyle={[FieldStyles.title, colour]}
      inputStyle={[FieldStyles.input, colour]}
      right={<Text style={[FieldStyles.unit, colour]}>{t('page.RedBag_A')}</Text>}
      {...field}
    />
  );
});

/** The one-line fields of the packet forms. */
export const FieldStyles = StyleSheet.create({
  row: {marginHorizontal: StyleConstants.designSpace_Big},
  title: {fontSize: StyleConstants.textBig},
  input: {textAlign: 'right'},
  unit: {marginLeft: 8, fontSize: StyleConstants.textNormal},
});
