import {Image} from 'expo-image';
import {useState, type ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {BrandAssets} from '@/core/look/brandAssets';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {Backdrop} from './Backdrop';

export type PopMenuItem = {title: string};

type FrameProps = {
  theme: ThemeKey;
  place: {offsetTop: number; offsetSide: number; alignLeft: boolean};
  onClose: () => void;
};

type MenuProps = FrameProps & {items: readonly PopMenuItem[]; onSelect: (index: number) => void};

function menuTop() {
  if (DeviceInfo.deviceOS === 'android') return DeviceInfo.statusH + 50;
  return DeviceInfo.isIphoneX ? 74 : 54;
}

function MenuFrame({theme, place, onClose, children}: FrameProps & {children: ReactNode}) {
  const {toastBgColor} = THEME_PALETTES[theme];
  const hanging = {
    alignItems: place.alignLeft ? 'flex-start' : 'flex-end',
    paddingTop: menuTop() + place.offsetTop,
    paddingHorizontal: place.offsetSide,
  } as const;
  return (
    <Backdrop placement="free" color="transparent" onPress={onClose} style={hanging}>
      <View style={[styles.pointer, {borderBottomColor: toastBgColor}]} />
      <View role="menu" style={[styles.box, {backgroundColor: toastBgColor}]}>
        <ScrollView bounces={false}>{children}</ScrollView>
      </View>
    </Backdrop>
  );
}

export function TextMenu({items, onSelect, ...frame}: MenuProps) {
  const color = THEME_PALETTES[frame.theme].toastTintColor;
  return (
    <MenuFrame {...frame}>
      {items.map(({title}, index) => (
        <Touchable
          key={index}
          role="menuitem"
          onPress={() => onSelect(index)}
          style={[styles.row, index > 0 && styles.laterRow]}
        >
          <Text numberOfLines={2} style={[styles.title, {color}]}>
            {title}
          </Text>
        </Touchable>
      ))}
    </MenuFrame>
  );
}

export function CurrencyMenu({items, onSelect, selected, ...frame}: MenuProps & {selected?: string}) {
  const {themeColor} = THEME_PALETTES[frame.theme];
  return (
    <MenuFrame {...frame}>
      <View style={styles.cells}>
        {items.map(({title: code}, index) => (
          <Touchable
            key={index}
            role="menuitem"
            aria-label={code}
            aria-selected={code === selected}
            onPress={() => onSelect(index)}
            style={styles.cell}
          >
            <CurrencyPicture code={code} />
            {code === selected && (
              <>
                <View style={[StyleSheet.absoluteFill, styles.selected, {borderColor: themeColor}]} />
                <SvgIcon name={ICONS.vq_sel_bank} size={24} color={themeColor} style={styles.corner} />
                <SvgIcon name={ICONS.vq_select} size={14} style={styles.corner} />
              </>
            )}
          </Touchable>
        ))}
      </View>
    </MenuFrame>
  );
}

/** A currency that the pack has no picture for shows its code: an empty cell could not be chosen knowingly. */
function CurrencyPicture({code}: {code: string}) {
  const [hasFailed, setHasFailed] = useState(false);
  const source = BrandAssets.getCurrencyCell(code);
  if (!source?.uri || hasFailed) return <Text style={[styles.title, styles.code]}>{code}</Text>;
  return <Image source={source} contentFit="fill" onError={() => setHasFailed(true)} style={StyleSheet.absoluteFill} />;
}

const styles = StyleSheet.create({
  pointer: {
    marginHorizontal: 10,
    borderLeftWidth: 7,
    borderRightWidth: 7,
    borderBottomWidth: 7,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  box: {flexShrink: 1, minWidth: 136, maxWidth: '100%', marginBottom: 20, borderRadius: 5, overflow: 'hidden'},
  row: {height: 50, justifyContent: 'center', paddingHorizontal: 15},
  laterRow: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: 'rgba(255,255,255,0.15)'},
  title: {fontSize: StyleConstants.textBig, textAlign: 'center'},
  cells: {gap: 8, padding: 8},
  cell: {width: 138, height: 36, justifyContent: 'center', borderRadius: 4, overflow: 'hidden'},
  code: {color: StyleConstants.whiteColor},
  selected: {borderWidth: 2, borderRadius: 4},
  corner: {position: 'absolute', right: 0, bottom: 0},
});
