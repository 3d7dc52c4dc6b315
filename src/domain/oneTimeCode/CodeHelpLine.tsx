import {StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {openServicePage} from '@/core/service/customerService';
import {useAppDispatch} from '@/core/store/hooks';
import {t} from '@/i18n';

/** The way to customer service for a user whose code does not come. */
export function CodeHelpLine({theme}: {theme: ThemeKey}) {
  const dispatch = useAppDispatch();
  const {txtGrayColor, themeColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.line}>
      <Text style={[styles.text, {color: txtGrayColor}]}>{t('page.SMS_Not_Receive')}</Text>
      <DebouncedTouchable role="link" hitSlop={10} onPress={() => dispatch(openServicePage())}>
        <Text style={[styles.text, styles.link, {color: themeColor}]}>{t('page.SMS_Contact')}</Text>
      </DebouncedTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 5, margin: 20},
  text: {fontSize: StyleConstants.textSmall},
  link: {textDecorationLine: 'underline'},
});
