import {useState, type ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t, type TextKey} from '@/i18n';
import {Draft} from './Draft';
import {DraftButton} from './DraftButton';
import {InputField, type InputFieldProps} from './InputField';

export type SecretRules = {
  fields: (Omit<InputFieldProps, 'title' | 'placeholder'> & {title: TextKey; placeholder: TextKey})[];
  /** The button waits until this holds for every field. */
  isComplete: (entry: string) => boolean;
  /** What is wrong with the entries, if anything. */
  check: (...entries: string[]) => string | undefined;
  tip: TextKey;
  /** The tip stands above the button, not below. */
  isTipFirst?: boolean;
};

export const PIN_INPUT = {isSecure: true, reg: INPUT_PATTERNS.number, keyboardType: InputField.type};

export const PIN_RULES = {
  isComplete: (entry) => entry.length === APP_CONSTANTS.PIN_LENGTH,
  tip: 'page.Common_Reg_Tip',
} satisfies Partial<SecretRules>;

type SecretFormProps = {
  theme: ThemeKey;
  rules: SecretRules;
  /** Told only entries that have passed the check, in the order of the fields. */
  onSubmit: (...entries: string[]) => void;
  /** Stands between the error notice and the fields. */
  header?: ReactNode;
  /** Stands between the fields and the button. */
  children?: ReactNode;
};

/** The hidden fields of a PIN or a password. */
export function SecretForm({theme, rules, onSubmit, header, children}: SecretFormProps) {
  const {fields, isComplete, check, isTipFirst = false} = rules;
  const [draft] = useState(() => new Draft(fields.map(() => '')));
  const [errorInfo, setErrorInfo] = useState<string>();
  const tip = <Text style={CommonStyles.info_tip(theme)}>{t(rules.tip)}</Text>;

  function change(index: number, text: string) {
    draft.set(Object.assign([...draft.value], {[index]: text}));
    setErrorInfo(undefined);
  }

  function submit(entries: string[]) {
    const error = check(...entries);
    if (error) setErrorInfo(error);
    else onSubmit(...entries);
  }

  return (
    <>
      {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
      {header}
      {fields.map(({title, placeholder, ...input}, index) => (
        <InputField
          {...input}
          key={title}
          theme={theme}
          title={t(title)}
          placeholder={t(placeholder)}
          hasLine={isTipFirst || index < fields.length - 1}
          onChangeText={(text) => change(index, text)}
          style={[styles.field, {backgroundColor: THEME_PALETTES[theme].bgColor_01}]}
        />
      ))}
      {children}
      {isTipFirst && tip}
      <DraftButton
        of={draft}
        isReady={(entries) => entries.every(isComplete)}
        theme={theme}
        title={t('page.Common_Confirm')}
        onPress={submit}
        style={styles.button}
      />
      {!isTipFirst && tip}
    </>
  );
}

const styles = StyleSheet.create({
  field: {paddingHorizontal: StyleConstants.designSpace},
  button: {marginTop: 40, marginHorizontal: StyleConstants.designSpace},
});
