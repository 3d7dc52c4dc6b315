import {useEffect, useState} from 'react';
import {StyleSheet, View, type StyleProp, type TextStyle} from 'react-native';
import {Note} from '@/components/money/Note';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useBackButton} from '@/core/navigation/useBackButton';
import {t} from '@/i18n';

/** The most that an amount field takes. */
export function CeilingNote({theme, label, amount}: {theme: ThemeKey; label: string; amount: string}) {
  return <Note theme={theme} label={label} figure={amount} style={styles.ceiling} />;
}

/** A Back that was meant for the form before would close the page as it appears, and with it the only password. */
const NO_BACK_MS = 1000;

export function ShownOnceNotice({theme}: {theme: ThemeKey}) {
  const [isNew, setIsNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsNew(false), NO_BACK_MS);
    return () => clearTimeout(timer);
  }, []);
  useBackButton(isNew, () => {});
  return <NoticeBar theme={theme} type="error" detail={t('page.C_ResetPassword_Alert')} />;
}

type CredentialsProps = {theme: ThemeKey; uid: string; password: string; textStyle?: StyleProp<TextStyle>};

/** What a player signs in with. */
export function Credentials({theme, uid, password, textStyle}: CredentialsProps) {
  const {txtGrayColor, txtDarkColor} = THEME_PALETTES[theme];
  const line = (label: string, value: string) => (
    <Text style={[styles.credential, {color: txtGrayColor}, textStyle]}>
      {`${label}：`}
      <Text style={{color: txtDarkColor}}>{value}</Text>
    </Text>
  );
  return (
    <View style={styles.credentials}>
      {line('UID', uid)}
      {line(t('page.Common_Password'), password)}
    </View>
  );
}

const styles = StyleSheet.create({
  ceiling: {margin: StyleConstants.designSpace},
  credentials: {alignSelf: 'center', gap: 10},
  credential: {fontSize: StyleConstants.textBig},
});
