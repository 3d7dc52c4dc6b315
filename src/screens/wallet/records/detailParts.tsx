import {Image as MeasuredImage} from 'expo-image';
import {useState, type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import type {ImageAddress} from '@/core/look/packImages';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

type DetailRowProps = {theme: ThemeKey; title: string; value?: string | null; isRed?: boolean; children?: ReactNode};

/** A grey title at the left; at the right its value, or the children. */
export function DetailRow({theme, title, value, isRed, children}: DetailRowProps) {
  const {txtGrayColor, txtDarkColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.row}>
      <Text style={[styles.title, {color: txtGrayColor}]}>{title}</Text>
      {children ?? <Text style={[styles.value, {color: isRed ? txtRedColor : txtDarkColor}]}>{value}</Text>}
    </View>
  );
}

export function Band({theme}: {theme: ThemeKey}) {
  return <View style={[styles.band, {backgroundColor: THEME_PALETTES[theme].lineColor_02}]} />;
}

/** The number and the time of a transaction, with the band below them. */
export function NumberAndTime({theme, number, time}: {theme: ThemeKey; number?: string | null; time?: string | null}) {
  return (
    <>
      <DetailRow theme={theme} title={t('page.Transfer_Id')} value={number} />
      <DetailRow theme={theme} title={t('page.Common_Time')} value={time} />
      <View style={styles.gap} />
      <Band theme={theme} />
    </>
  );
}

const FIRST_WIDTH = 100;

/** A picture of a given height, as wide as its proportions make it. */
export function AutoWidthImage({
  source,
  originHeight,
  label,
}: {
  source: ImageAddress;
  originHeight: number;
  label: string;
}) {
  const [width, setWidth] = useState(FIRST_WIDTH);
  return (
    <MeasuredImage
      source={source}
      accessibilityLabel={label}
      contentFit="contain"
      style={{width, height: originHeight}}
      onLoad={({source: loaded}) => setWidth(originHeight * (loaded.width / loaded.height || 1))}
    />
  );
}

export function SeeMoreToggle({
  theme,
  closed,
  onPress,
}: {
  theme: ThemeKey;
  closed: boolean;
  onPress: (closed: boolean) => void;
}) {
  const {lineColor_01, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable
      aria-expanded={!closed}
      hitSlop={8}
      style={[styles.toggle, {borderColor: lineColor_01}]}
      onPress={() => onPress(!closed)}
    >
      <Text style={[styles.toggleTitle, {color: txtGrayColor}]}>
        {t(closed ? 'page.Common_See_More' : 'page.Common_Close')}
      </Text>
      <Image aria-hidden source={closed ? IMAGES.arrow_down : IMAGES.arrow_up} style={styles.arrow} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 15,
    marginTop: 20,
    paddingHorizontal: StyleConstants.designSpace_Big,
  },
  title: {flexShrink: 0, maxWidth: '50%', fontSize: StyleConstants.textNormal},
  value: {flex: 1, minWidth: 0, textAlign: 'right', fontSize: StyleConstants.textNormal},
  gap: {height: 20},
  band: {height: 8},
  toggle: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    marginTop: 20,
    paddingVertical: 5,
    paddingLeft: 13,
    paddingRight: 10,
    borderWidth: 1,
    borderRadius: 20,
    backgroundColor: StyleConstants.whiteColor,
  },
  toggleTitle: {fontSize: StyleConstants.textSmaller},
  arrow: {width: 12, height: 12},
});
