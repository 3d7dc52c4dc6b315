import {StyleSheet} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {AppButton} from '@/core/look/AppButton';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {useCodeState, type CodeWidgetProps} from '@/domain/oneTimeCode/codeWidgetProps';
import {t} from '@/i18n';

/** The code field of the older code screens, whose small send button counts down in bare seconds. */
export function PlainCodeRow({code, theme}: CodeWidgetProps) {
  const secondsLeft = useCodeState(code, (state) => state.secondsLeft);
  return (
    <InputField
      theme={theme}
      title={t('page.Common_SMS_CODE')}
      placeholder={t('page.Common_Input_Code')}
      keyboardType={InputField.type}
      autoComplete="one-time-code"
      reg={INPUT_PATTERNS.number}
      maxLength={APP_CONSTANTS.SMS_LENGTH}
      onChangeText={code.typeCode}
      right={
        <AppButton
          theme={theme}
          title={secondsLeft ? `${secondsLeft}s` : t('page.Common_SMS_SEND')}
          type={secondsLeft ? AppButton.type.DISABLED : AppButton.type.ACTIVE}
          color={secondsLeft ? StyleConstants.lineColor : StyleConstants.chipsColor}
          onPress={code.send}
          style={styles.send}
          titleStyle={styles.sendTitle}
        />
      }
    />
  );
}

export const shortCodeAlert = (theme: ThemeKey): AlertOptions => ({
  theme,
  content: t('error.Code_Tip'),
  confirmTitle: t('page.Common_Confirm'),
});

const styles = StyleSheet.create({
  send: {minWidth: 64, height: 28},
  sendTitle: {color: StyleConstants.darkColor, fontSize: StyleConstants.textSmaller},
});
