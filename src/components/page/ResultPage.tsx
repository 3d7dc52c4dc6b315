import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Note} from '../money/Note';
import {Page} from './Page';

type ResultPageProps = {
  theme: ThemeKey;
  title: string;
  /** Between the bar and the picture. */
  header?: ReactNode;
  /** The mark of success unless given. */
  picture?: number;
  /** Below the picture, in the colour of success. */
  verdict?: string;
  /** A text, or what a `Text` may hold. */
  sentence?: ReactNode;
  currency?: string | null;
  amount?: string;
  /** Small lines below the amount. */
  notes?: string[];
  /** The label is shown as it is, with its colon and currency. */
  fee?: {label: string; amount: string};
  children?: ReactNode;
  /** Small lines above the button: the number and the time. */
  lines?: string[];
  /** `lines` and the button stand at the foot of the page. */
  isSpread?: boolean;
  onDone: () => void;
};

/** The page that ends a payment or an application. Its only way out is its button. */
export function ResultPage(props: ResultPageProps) {
  const {theme, picture = IMAGES.vq_transfer_success, verdict, sentence, currency, amount, fee} = props;
  const palette = THEME_PALETTES[theme];
  const grey = {color: palette.txtGrayColor};
  const dark = {color: palette.txtDarkColor};
  const small = (line: string) => (
    <Text key={line} style={[styles.small, grey]}>
      {line}
    </Text>
  );

  return (
    <Page theme={theme} title={props.title} left isPlain header={props.header} bodyStyle={styles.body}>
      <Image aria-hidden source={picture} resizeMode="contain" style={styles.picture} />
      {!!verdict && <Text style={[styles.verdict, {color: palette.txtSuccessColor}]}>{verdict}</Text>}
      {!!sentence && <Text style={[styles.small, {marginTop: verdict ? 10 : 20}, dark]}>{sentence}</Text>}
      {amount !== undefined && (
        <View style={styles.sum}>
          {!!currency && <Text style={[styles.currency, grey]}>{currency}</Text>}
          <Text style={[styles.amount, dark]}>{amount}</Text>
        </View>
      )}
      {props.notes?.map(small)}
      {fee && <Note theme={theme} label={fee.label} figure={fee.amount} style={styles.small} />}
      {props.children}
      <View style={[styles.foot, props.isSpread && styles.atFoot]}>
        {props.lines?.map(small)}
        <AppButton theme={theme} title={t('page.Common_Done')} onPress={props.onDone} style={styles.done} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  body: {flexGrow: 1, alignItems: 'center', paddingHorizontal: StyleConstants.designSpace, paddingBottom: 20},
  picture: {width: 110, height: 110, marginTop: DeviceInfo.isPad ? 80 : 40},
  verdict: {marginTop: 20, fontSize: StyleConstants.textBig1, textAlign: 'center'},
  small: {fontSize: StyleConstants.textSmall, lineHeight: 22, textAlign: 'center'},
  sum: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'center',
    gap: 5,
    marginTop: 40,
    marginBottom: 10,
  },
  currency: {fontSize: StyleConstants.textMin},
  amount: {fontSize: 32, lineHeight: 34},
  foot: {alignSelf: 'stretch', paddingTop: 40},
  atFoot: {flexGrow: 1, justifyContent: 'flex-end'},
  done: {marginTop: 30},
});
