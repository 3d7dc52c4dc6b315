import {StyleSheet, View} from 'react-native';
import {FromDraft} from '@/components/form/Draft';
import {InputField} from '@/components/form/InputField';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {t} from '@/i18n';
import {useCodeState, type CodeWidgetProps} from './codeWidgetProps';
import {WaitingButton} from './WaitingButton';

/** The field for the code, behind the tag of its message, and the button that asks for one. */
export function CodeRow({code, theme, onFocus}: CodeWidgetProps & {onFocus?: () => void}) {
  const SendId = useCodeState(code, (state) => state.SendId);
  const secondsLeft = useCodeState(code, (state) => state.secondsLeft);
  const isCounting = secondsLeft > 0;
  const placeholder = t('page.Common_Input_Code');
  return (
    <View style={[styles.bd_code, {backgroundColor: THEME_PALETTES[theme].bgColor_01}]}>
      <FromDraft of={code.draft} pick={() => code.typedCode}>
        {(typed) => (
          <InputField
            theme={theme}
            title={code.rules.isUntagged ? t('page.Common_SMS_CODE') : `${SendId} - `}
            aria-label={placeholder}
            placeholder={placeholder}
            keyboardType={InputField.type}
            autoComplete="one-time-code"
            reg={INPUT_PATTERNS.number}
            maxLength={APP_CONSTANTS.SMS_LENGTH}
            defaultValue={typed}
            onChangeText={code.typeCode}
            onFocus={onFocus}
            hasLine={false}
            style={styles.field}
          />
        )}
      </FromDraft>
      <WaitingButton
        theme={theme}
        title={isCounting ? `${t('page.Common_SMS_RESEND')}(${secondsLeft})` : t('page.Common_SMS_SEND')}
        isWaiting={isCounting}
        onPress={code.send}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bd_code: {width: '100%', flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace},
  field: {flex: 1},
});
