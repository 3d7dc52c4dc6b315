import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Sheet, type PageProps} from '../Specimen';

const SMALL = 16;
const LARGE = 48;

function Tile({name, children}: {name: string; children: ReactNode}) {
  return (
    <View role="group" aria-label={name} style={styles.tile}>
      <View style={styles.row}>{children}</View>
      <Text style={styles.name}>{name}</Text>
    </View>
  );
}

/** Each icon small and large in the theme's colour, then in its own colours on the tab bar's round button. */
export function IconsPage({theme}: PageProps) {
  const {themeColor, barCenterColor} = THEME_PALETTES[theme];
  return (
    <Sheet>
      <View style={styles.tiles}>
        {Object.entries(ICONS).map(([name, icon]) => (
          <Tile key={name} name={name}>
            <SvgIcon name={icon} size={SMALL} color={themeColor} />
            <SvgIcon name={icon} size={LARGE} color={themeColor} />
            <SvgIcon name={icon} size={24} style={[styles.button, {backgroundColor: barCenterColor}]} />
          </Tile>
        ))}
      </View>
    </Sheet>
  );
}

/** Each built-in picture small, large, and large on the theme's colour. */
export function PicturesPage({theme}: PageProps) {
  const onTheme = {backgroundColor: THEME_PALETTES[theme].themeColor};
  return (
    <Sheet>
      <View style={styles.tiles}>
        {Object.entries(IMAGES).map(([name, source]) => (
          <Tile key={name} name={name}>
            <Image source={source} resizeMode="contain" style={styles.small} />
            <Image source={source} resizeMode="contain" style={styles.large} />
            <Image source={source} resizeMode="contain" style={[styles.large, onTheme]} />
          </Tile>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  tiles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 10},
  tile: {width: 128, alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 3},
  name: {fontSize: 9},
  button: {padding: 8, borderRadius: 20},
  small: {width: SMALL, height: SMALL},
  large: {width: LARGE, height: LARGE},
});
