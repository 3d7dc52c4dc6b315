import {Keyboard, StyleSheet, View} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {NEW_PASSWORD_INPUT} from '@/components/form/passwordInput';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {WaitingButton} from '@/domain/oneTimeCode/WaitingButton';
import {t} from '@/i18n';
import type {NewAccount} from './registerRules';

type AccountFieldsProps = {
  theme: ThemeKey;
  /** What the last check has said about the UID as it stands. */
  verdict: 'free' | 'refused' | undefined;
  /** Until the UID may be checked again. */
  checkSeconds: number;
  onChange: (field: keyof NewAccount, text: string) => void;
  onCheck: () => void;
  onFocus: () => void;
};

/** The new account's UID, with the button that asks whether it is free, and its password. */
export function AccountFields({theme, verdict, checkSeconds, onChange, onCheck, onFocus}: AccountFieldsProps) {
  const palette = THEME_PALETTES[theme];
  const isWaiting = checkSeconds > 0;
  const passwordField = {...NEW_PASSWORD_INPUT, theme, onFocus, leftIcon: ICONS.vq_pwd};

  function showExamples() {
    Keyboard.dismiss();
    InfoDialog.showTipRister({theme, title: t('page.Common_Tip_Warm')});
  }

  return (
    <>
      <View style={styles.label}>
        <Text style={[styles.small, {color: palette.txtGrayColor}]}>{t('page.Register_Info')}</Text>
        <DebouncedTouchable aria-label={t('page.Common_Tip_Warm')} onPress={showExamples} style={styles.question}>
          <SvgIcon name={ICONS.vq_question} size={24} color={palette.themeColor} />
        </DebouncedTouchable>
      </View>
      <View style={[styles.fields, {backgroundColor: palette.bgColor_01}]}>
        <InputField
          theme={theme}
          leftIcon={ICONS.vq_uid}
          placeholder={t('page.Common_Input_Uid')}
          reg={INPUT_PATTERNS.uid1}
          maxLength={APP_CONSTANTS.UID_LENGTH_MAX}
          onFocus={onFocus}
          onChangeText={(text) => onChange('uid', text)}
          right={
            <>
              {verdict && <Mark theme={theme} isFree={verdict === 'free'} />}
              <WaitingButton
                theme={theme}
                title={isWaiting ? `${checkSeconds}s` : t('page.Common_Check')}
                isWaiting={isWaiting}
                onPress={onCheck}
              />
            </>
          }
        />
        <InputField
          {...passwordField}
          placeholder={t('page.Common_Input_Password05')}
          onChangeText={(text) => onChange('password', text)}
        />
        <InputField
          {...passwordField}
          placeholder={t('page.Common_Input_Password01')}
          hasLine={false}
          onChangeText={(text) => onChange('passwordConfirm', text)}
        />
      </View>
    </>
  );
}

function Mark({theme, isFree}: {theme: ThemeKey; isFree: boolean}) {
  const {txtSuccessColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <View accessible role="img" aria-label={`UID ${isFree ? '✓' : '✗'}`} style={styles.mark}>
      <SvgIcon
        name={isFree ? ICONS.vq_select : ICONS.vq_not_correct}
        size={16}
        color={isFree ? txtSuccessColor : txtRedColor}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  label: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace},
  small: {fontSize: StyleConstants.textSmall},
  question: {padding: 8},
  fields: {paddingHorizontal: StyleConstants.designSpace},
  mark: {marginHorizontal: 5},
});
