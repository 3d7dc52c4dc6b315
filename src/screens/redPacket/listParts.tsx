import type {ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {ListStyles} from './listStyles';

type FigureProps = {theme: ThemeKey; currency: string | null | undefined; amount: string};

/** The large amount of a packet, behind its currency. `children` follow it in small. */
export function PacketSum({
  theme,
  currency,
  amount,
  style,
  children,
}: FigureProps & {style?: StyleProp<ViewStyle>; children?: string}) {
  return (
    <View style={[styles.sum, style]}>
      <Text style={ListStyles.note(theme)}>{`${currency ?? ''} `}</Text>
      <Text {...useShrinkToFit(amount, 0.4)} style={[ListStyles.sum(theme), ListStyles.yielding]}>
        {amount}
      </Text>
      {!!children && <Text style={ListStyles.note(theme)}>{children}</Text>}
    </View>
  );
}

type PacketCellProps = FigureProps & {
  title: ReactNode;
  date: string | null | undefined;
  /** Before the texts. */
  picture?: ReactNode;
  /** Behind the title. */
  badge?: ReactNode;
  /** Under the amount. */
  status?: ReactNode;
  /** Greys the amount. */
  isVoid?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A row of two lines: who or what with the amount, and when with how it stands. */
export function PacketCell({
  theme,
  title,
  date,
  currency,
  amount,
  picture,
  badge,
  status,
  isVoid,
  style,
}: PacketCellProps) {
  const [dark, grey] = [ListStyles.title(theme), ListStyles.note(theme)];
  return (
    <View style={[ListStyles.cell(theme), style]}>
      {picture}
      <View style={styles.lines}>
        <View style={ListStyles.across}>
          <Text numberOfLines={1} style={[dark, ListStyles.yielding]}>
            {title}
          </Text>
          {badge}
          <Text style={[dark, styles.right, isVoid && {color: grey.color}]}>
            <Text style={grey}>{currency} </Text>
            {amount}
          </Text>
        </View>
        <View style={ListStyles.across}>
          <Text numberOfLines={1} style={[grey, ListStyles.yielding]}>
            {date}
          </Text>
          <View style={styles.right}>{status}</View>
        </View>
      </View>
    </View>
  );
}

/** A word on a coloured ground. */
export function Tag({text, color, ground}: {text: string; color: string; ground: string}) {
  return (
    <View style={[styles.tag, {backgroundColor: ground}]}>
      <Text style={[styles.tagText, {color}]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  sum: {flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center'},
  lines: {flex: 1, gap: 4},
  right: {marginLeft: 'auto', flexShrink: 0},
  tag: {paddingHorizontal: 6, paddingVertical: 2, borderRadius: 4},
  tagText: {fontSize: 12},
});
