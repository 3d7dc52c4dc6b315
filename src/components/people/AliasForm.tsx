import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField} from '@/components/form/InputField';
import {Page} from '@/components/page/Page';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {fillText, t} from '@/i18n';

type AliasFormProps = {
  theme: ThemeKey;
  title: string;
  /** Whose alias the empty field asks for. */
  name: string;
  alias: string;
  /** An empty alias cannot be confirmed. */
  isRequired?: boolean;
  /** Gets the alias without blanks at its ends. */
  onConfirm: (alias: string) => void;
};

/** The page on which the user names somebody else. */
export function AliasForm({theme, title, name, alias, isRequired, onConfirm}: AliasFormProps) {
  const [draft] = useState(() => new Draft(alias));
  return (
    <Page theme={theme} title={title}>
      <InputField
        theme={theme}
        aria-label={t('page.Common_Alias')}
        defaultValue={alias}
        placeholder={fillText(t('page.Common_Input_Alias01'), {MEMBER_NAME: name})}
        maxLength={APP_CONSTANTS.ALIAS_LENGTH_MAX}
        fixReg={INPUT_PATTERNS.spaceTrim}
        hasLine={false}
        onChangeText={(text) => draft.set(text.trim())}
        style={[styles.field, {backgroundColor: THEME_PALETTES[theme].bgColor_01}]}
      />
      <DraftButton
        of={draft}
        isReady={(typed) => !isRequired || !!typed}
        theme={theme}
        title={t('page.Common_Confirm')}
        onPress={onConfirm}
        style={styles.confirm}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  field: {marginTop: 10, paddingHorizontal: StyleConstants.designSpace},
  confirm: {marginTop: 40, marginHorizontal: StyleConstants.designSpace},
});
