import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';

/** Titles and their texts take turns. */
const PLACES = [1, 2, 3, 4, 5, 6] as const;

const builtInTip = (place: (typeof PLACES)[number]) =>
  t(appRecord.name === 'hvxth' ? `brand.Wallet_BankIn_Tip0${place}_HVXTH` : `page.Wallet_BankIn_Tip0${place}`);

/** How a bank top-up works: in the server's words or, when `text` is empty, in the app's own. */
export function BankTips({theme, text}: {theme: ThemeKey; text: string}) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const title = [styles.title, {color: txtDarkColor}];
  const paragraph = [styles.paragraph, {color: txtGrayColor}];
  return (
    <View style={styles.tips}>
      {text ? (
        <Text style={paragraph}>{text}</Text>
      ) : (
        PLACES.map((place) => (
          <Text key={place} style={place % 2 ? title : paragraph}>
            {builtInTip(place)}
          </Text>
        ))
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tips: {padding: StyleConstants.designSpace},
  title: {marginTop: 10, fontSize: StyleConstants.textNormal},
  paragraph: {marginTop: 5, fontSize: StyleConstants.textSmaller, lineHeight: 22},
});
