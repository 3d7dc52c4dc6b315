import type {ReactNode} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';

type PacketPageProps = {theme: ThemeKey; title: string; hasBack?: boolean; children: ReactNode};

/** A page on the festive picture, under a bar that lets it through. */
export function PacketPage({theme, title, hasBack = true, children}: PacketPageProps) {
  const color = THEME_PALETTES[theme].barTintColor;
  return (
    <View style={styles.page}>
      <PacketBackground />
      <NavBar
        theme={theme}
        transparent
        title={title}
        titleStyle={{color}}
        backColor={color}
        left={hasBack ? undefined : true}
      />
      {children}
    </View>
  );
}

/** Fills its parent, and on an iPhone with a notch also what lies outside the safe area. */
export function PacketBackground() {
  return (
    <View style={[StyleSheet.absoluteFill, DeviceInfo.isIphoneX && styles.beyondSafeArea]}>
      <Image aria-hidden source={IMAGES.vq_angpao_bg} resizeMode="stretch" style={styles.picture} />
    </View>
  );
}

/** Holds a skin and what stands under it. On a short phone it scrolls. */
export function SkinStage({style, children}: {style?: StyleProp<ViewStyle>; children: ReactNode}) {
  return (
    <PageScroller
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.stage, style]}
    >
      {children}
    </PageScroller>
  );
}

export const IS_SHORT_PHONE = DeviceInfo.deviceHeight < 667;

const styles = StyleSheet.create({
  page: {flex: 1},
  beyondSafeArea: {top: -DeviceInfo.navH, bottom: -DeviceInfo.navH},
  picture: {width: '100%', height: '100%'},
  stage: {flexGrow: 1, alignItems: 'center'},
});
