import {useRef, useState, type PropsWithChildren} from 'react';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t, type TextKey} from '@/i18n';
import {PinFormStyles} from './pinFormStyles';

export type SecretRules = {
  fields: (Omit<InputFieldProps, 'title' | 'placeholder'> & {title: TextKey; placeholder: TextKey})[];
  /** The button waits until this holds for every field. */
  isComplete: (entry: string) => boolean;
  /** What is wrong with the entries, if anything. */
  check: (...entries: string[]) => string | undefined;
  tip: TextKey;
};

export const PIN_INPUT = {isSecure: true, reg: INPUT_PATTERNS.number, keyboardType: InputField.type};

export const PIN_RULES = {
  isComplete: (entry) => entry.length === APP_CONSTANTS.PIN_LENGTH,
  tip: 'page.Common_Reg_Tip',
} satisfies Partial<SecretRules>;

type SecretFormProps = PropsWithChildren<{
  theme: ThemeKey;
  rules: SecretRules;
  /** Told only entries that have passed the check, in the order of the fields. */
  onSubmit: (...entries: string[]) => void;
}>;

/** The hidden fields of a PIN or a password. The children stand between them and the button. */
export function SecretForm({theme, rules, onSubmit, children}: SecretFormProps) {
  const {fields, isComplete, check, tip} = rules;
  const entries = useRef(fields.map(() => ''));
  const [isReady, setReady] = useState(false);
  const [errorInfo, setErrorInfo] = useState<string>();

  function change(index: number, text: string) {
    entries.current[index] = text;
    setReady(entries.current.every(isComplete));
    setErrorInfo(undefined);
  }

  function submit() {
    const error = check(...entries.current);
    if (error) setErrorInfo(error);
    else onSubmit(...entries.current);
  }

  return (
    <>
      {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
      {fields.map(({title, placeholder, ...input}, index) => (
        <InputField
          {...input}
          key={title}
          theme={theme}
          title={t(title)}
          placeholder={t(placeholder)}
          hasLine={index < fields.length - 1}
          onChangeText={(text) => change(index, text)}
          style={PinFormStyles.ps_input(theme)}
        />
      ))}
      {children}
      <AppButton
        theme={theme}
        title={t('page.Common_Confirm')}
        type={isReady ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        onPress={submit}
        style={PinFormStyles.ps_btn}
      />
      <Text style={CommonStyles.info_tip(theme)}>{t(tip)}</Text>
    </>
  );
}
