/*
 * Supplies the pieces that system message cards are built from: one-line text, a rule, an arrow, a
 * status picture, an amount and a notice preview. Colours are looked up in the palette of the
 * theme passed in, so a caller hands `theme` to each piece that has colour. The pieces keep no
 * state and handle no presses; `cardStyles` lets other files lay out their own rows with the same
 * spacing.
 */
import {Image, StyleSheet, View, type TextProps} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';

export const CARD_INSET = StyleConstants.designSpace;

type Themed = {theme: ThemeKey};

type CardTextProps = TextProps & Themed & {look?: 'plain' | 'large' | 'faint'};

/** Stays on one line unless `numberOfLines` says otherwise; 0 sets no limit. */
export function CardText({theme, look = 'plain', numberOfLines = 1, style, ...text}: CardTextProps) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const color = look === 'faint' ? txtGrayColor : txtDarkColor;
  // The caller's style comes last and so beats the look's colour, which is how `CardAmount` gets
  // its red.
  return <Text {...text} numberOfLines={numberOfLines || undefined} style={[styles[look], {color}, style]} />;
}

export function Arrow({theme}: Themed) {
  return <SvgIcon name={ICONS.vq_next} size={12} color={THEME_PALETTES[theme].txtGrayColor} />;
}

export function ThinLine({theme}: Themed) {
  return <View style={[styles.line, {backgroundColor: THEME_PALETTES[theme].lineColor_01}]} />;
}

/** Without a label it only repeats what the card says in words. */
export function StatusPicture({source, label}: {source: number | undefined; label?: string}) {
  if (!source) return null;
  // An empty label counts as none, so the picture is hidden from screen readers then as well.
  return <Image source={source} aria-label={label} aria-hidden={!label} resizeMode="contain" style={styles.status} />;
}

type CardAmountProps = Themed & {amount: string; currency: string; isLoss?: boolean};

export function CardAmount({theme, amount, currency, isLoss}: CardAmountProps) {
  const {txtRedColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.money}>
      {!!currency && (
        <CardText theme={theme} look="faint" style={styles.currency}>
          {currency}
        </CardText>
      )}
      <CardText theme={theme} style={[styles.amount, {color: isLoss ? txtRedColor : txtDarkColor}]}>
        {amount}
      </CardText>
    </View>
  );
}

/** A title above the start of a longer text. */
export function NoticePreview({theme, title, text}: Themed & {title: string; text: string}) {
  // `wide` lets the grey text take the space left over, which keeps the arrow at the right edge
  // however short the text is.
  return (
    <View style={cardStyles.block}>
      <CardText theme={theme} look="large">
        {title}
      </CardText>
      <View style={cardStyles.row}>
        <CardText theme={theme} look="faint" style={cardStyles.wide}>
          {text}
        </CardText>
        <Arrow theme={theme} />
      </View>
    </View>
  );
}

export const cardStyles = StyleSheet.create({
  block: {paddingHorizontal: CARD_INSET, paddingVertical: 14, gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: CARD_INSET},
  band: {minHeight: 44, paddingHorizontal: CARD_INSET, paddingVertical: 6},
  wide: {flex: 1},
});

/**
 * `plain`, `large` and `faint` are picked by the `look` prop, so their names must match its
 * values.
 */
const styles = StyleSheet.create({
  plain: {fontSize: StyleConstants.textNormal, lineHeight: 22},
  large: {fontSize: StyleConstants.textBig, lineHeight: 24},
  faint: {fontSize: StyleConstants.textSmall, lineHeight: 21},
  line: {height: 1},
  status: {width: 20, height: 20},
  money: {flexDirection: 'row', flexShrink: 1, gap: 4},
  currency: {fontSize: StyleConstants.textMin},
  amount: {flexShrink: 1, fontSize: 30, lineHeight: 38},
});
