import {useState, type PropsWithChildren} from 'react';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {NEW_PASSWORD_INPUT} from '@/components/form/passwordInput';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {PasswordSetStyles} from './passwordSetStyles';

type NewPasswordFormProps = PropsWithChildren<{
  theme: ThemeKey;
  /** Says what a password must be like. */
  rules: string;
  /** Told only a password that has passed the checks. */
  onSubmit: (password: string) => void;
}>;

/** A new login password and its repetition. The children stand between the error notice and the fields. */
export function NewPasswordForm({theme, rules, onSubmit, children}: NewPasswordFormProps) {
  const [password, setPassword] = useState('');
  const [passwordConfirm, setPasswordConfirm] = useState('');
  const [errorInfo, setErrorInfo] = useState<string>();
  const isLongEnough = Math.min(password.length, passwordConfirm.length) >= APP_CONSTANTS.PASSWORD_LENGTH_MIN;

  const field = (keep: (text: string) => void): InputFieldProps => ({
    ...NEW_PASSWORD_INPUT,
    theme,
    style: [PasswordSetStyles.ps_input, {backgroundColor: THEME_PALETTES[theme].bgColor_01}],
    onChangeText(text) {
      keep(text);
      setErrorInfo(undefined);
    },
  });

  function submit() {
    const error = Validator.checkPasswordConfirm(password, passwordConfirm);
    if (error) setErrorInfo(error);
    else onSubmit(password);
  }

  return (
    <>
      {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
      {children}
      <InputField
        {...field(setPassword)}
        title={t('page.Login_Password_New')}
        placeholder={t('page.Common_Input_Password02')}
      />
      <InputField
        {...field(setPasswordConfirm)}
        title={t('page.Login_Password_Confirm')}
        placeholder={t('page.Common_Input_Password03')}
      />
      <Text style={CommonStyles.info_tip(theme)}>{rules}</Text>
      <AppButton
        theme={theme}
        title={t('page.Common_Confirm')}
        type={isLongEnough ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        onPress={submit}
        style={PasswordSetStyles.ps_btn}
      />
    </>
  );
}
