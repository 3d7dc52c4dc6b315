import {InputField, type InputFieldProps} from '../../components/form/InputField';
import {APP_CONSTANTS} from '../../core/config/constants';
import {INPUT_PATTERNS} from '../../core/config/patterns';
import {THEME_PALETTES, type ThemeKey} from '../../core/look/palettes';
import {StyleConstants} from '../../core/look/styleConstants';
import {t} from '../../i18n';

export type NewPassword = {password: string; passwordConfirm: string};

export const isLongEnough = ({password, passwordConfirm}: NewPassword) =>
  Math.min(password.length, passwordConfirm.length) >= APP_CONSTANTS.PASSWORD_LENGTH_MIN;

type NewPasswordFieldsProps = {theme: ThemeKey; value: NewPassword; onChange: (value: NewPassword) => void};

/** A new login password and its repetition. */
export function NewPasswordFields({theme, value: {password, passwordConfirm}, onChange}: NewPasswordFieldsProps) {
  const field: InputFieldProps = {
    theme,
    isSecure: true,
    isRealName: true,
    fixReg: INPUT_PATTERNS.space,
    maxLength: APP_CONSTANTS.PASSWORD_LENGTH_MAX,
    style: {paddingHorizontal: StyleConstants.designSpace, backgroundColor: THEME_PALETTES[theme].bgColor_01},
  };
  return (
    <>
      <InputField
        {...field}
        title={t('page.Login_Password_New')}
        placeholder={t('page.Common_Input_Password02')}
        onChangeText={(text) => onChange({password: text, passwordConfirm})}
      />
      <InputField
        {...field}
        title={t('page.Login_Password_Confirm')}
        placeholder={t('page.Common_Input_Password03')}
        onChangeText={(text) => onChange({password, passwordConfirm: text})}
      />
    </>
  );
}
