import {memo} from 'react';
import {View} from 'react-native';
import {TitledCheckBox} from '@/components/form/TitledCheckBox';
import {useLocale} from '@/core/language/useLocale';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {LoginStyles} from '@/core/look/loginStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

type LoginButtonsProps = {
  theme: ThemeKey;
  isRemember: boolean;
  onRemember: (isRemember: boolean) => void;
  onForgot: () => void;
  onSignIn: () => void;
  onRegister: () => void;
};

/** What stands below the two fields. Given functions that stay the same, it is not drawn again while the user types. */
export const LoginButtons = memo(function LoginButtons({theme, isRemember, ...props}: LoginButtonsProps) {
  useLocale();
  return (
    <>
      <View style={LoginStyles.lg_main_row}>
        <TitledCheckBox
          theme={theme}
          title={t('page.Login_Account_Remember')}
          isSel={isRemember}
          callback={props.onRemember}
        />
        <DebouncedTouchable hitSlop={8} onPress={props.onForgot} style={LoginStyles.lg_forget}>
          <Text style={LoginStyles.lg_forgetTitle(theme)}>{`${t('page.Login_Password_Forget')}?`}</Text>
        </DebouncedTouchable>
      </View>
      <AppButton theme={theme} title={t('page.Login')} onPress={props.onSignIn} style={LoginStyles.lg_login} />
      <AppButton
        theme={theme}
        title={t('page.Login_Register')}
        color={THEME_PALETTES[theme].bgColor_01}
        onPress={props.onRegister}
        style={LoginStyles.lg_register(theme)}
        titleStyle={LoginStyles.lg_register_title(theme)}
      />
    </>
  );
});
