import {Image, StyleSheet, View} from 'react-native';
import {HighlightedText} from '@/components/rows/HighlightedText';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

export const SAMPLE_MONTH = '2020年5月';

const TRANSFER = 1;
const RECEIVED = 1;

type HitProps = {theme: ThemeKey; title: string; time: string; detail: string; searchDetail: string; hasLine?: boolean};

export function ChatSearchResultRow({theme, title, time, detail, searchDetail, hasLine}: HitProps) {
  const palette = THEME_PALETTES[theme];
  const grey = [styles.small, {color: palette.txtGrayColor}];
  return (
    <View
      style={[
        styles.hit,
        {backgroundColor: palette.bgColor_01, borderColor: palette.lineColor_01},
        hasLine && styles.line,
      ]}
    >
      <View style={[circle(40), {backgroundColor: palette.bgColor_03}]} />
      <View style={styles.lines}>
        <View style={styles.spread}>
          <Text style={grey}>{title}</Text>
          <Text style={grey}>{time}</Text>
        </View>
        <HighlightedText
          numberOfLines={1}
          text={detail}
          words={searchDetail}
          color={palette.txtThemeColor}
          style={[styles.normal, {color: palette.txtDarkColor}]}
        />
      </View>
    </View>
  );
}

type CardProps = {
  theme: ThemeKey;
  top?: number;
  hasLine?: boolean;
  /** The head of a month. */
  date?: string;
  /** 1 is a transfer, any other a red packet. */
  type: number;
  /** Of a red packet: 1 is received, any other expired. */
  status?: number;
  name?: string;
  currency: string;
  amount: string;
};

export function ChatSearchTransactionCard({
  theme,
  top = 0,
  hasLine = true,
  date,
  type,
  status,
  name,
  ...sum
}: CardProps) {
  const palette = THEME_PALETTES[theme];
  const dark = {color: palette.txtDarkColor};
  const grey = {color: palette.txtGrayColor};
  const isTransfer = type === TRANSFER;
  const packetState = status === RECEIVED ? '已领取' : '已过期';
  return (
    <View style={[styles.card, {marginTop: top, borderColor: palette.lineColor_01}, hasLine && styles.line]}>
      {!!date && <Text style={[styles.small, styles.date, dark]}>{date}</Text>}
      <View style={styles.head}>
        <View style={[circle(42), {backgroundColor: palette.bgColor_03}]} />
        <Text style={[styles.normal, grey]}>
          {name || '#名称#'}
          <Text style={dark}>{isTransfer ? '发起转账' : '发了一个红包'}</Text>
        </Text>
      </View>
      <View style={[styles.box, {backgroundColor: palette.bgColor}]}>
        <Image aria-hidden source={isTransfer ? IMAGES.vq_msg_transfer : IMAGES.vq_msg_red} style={circle(36)} />
        <View>
          <Text style={[styles.normal, dark]}>{`${sum.currency} ${sum.amount}`}</Text>
          <Text style={[styles.small, grey]}>{isTransfer ? '已被领取' : packetState}</Text>
        </View>
      </View>
    </View>
  );
}

const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2});
const row = {flexDirection: 'row', alignItems: 'center', gap: 10} as const;

const styles = StyleSheet.create({
  line: {borderBottomWidth: StyleSheet.hairlineWidth},
  small: {fontSize: StyleConstants.textSmaller},
  normal: {fontSize: StyleConstants.textNormal},
  hit: {...row, height: 67, paddingHorizontal: 15},
  lines: {flex: 1, gap: 4},
  spread: {...row, justifyContent: 'space-between'},
  card: {paddingHorizontal: 15, paddingBottom: 15},
  date: {marginTop: 12},
  head: {...row, height: 60},
  box: {...row, height: 55, marginLeft: 52, paddingHorizontal: 10, borderRadius: 6},
});
