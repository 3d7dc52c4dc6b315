import {useEffect, useState, type ReactNode} from 'react';
import {Keyboard, ScrollView, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {LoginStyles} from '@/core/look/loginStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {RegisterStyles} from '@/core/look/registerStyles';
import {SvgIcon} from '@/core/look/SvgIcon';
import {VersionLine} from '@/core/look/VersionLine';
import {t, type TextKey} from '@/i18n';
import {LanguageButton} from '../LanguageButton';
import {FormScroller} from './formScroller';

const IS_IOS = DeviceInfo.deviceOS === 'ios';
/** The room for the keyboard must be laid out before the form can scroll into it. */
const KEYBOARD_DELAY_MS = IS_IOS ? 200 : 300;
/** The version line, and a little air above it. */
const FOOT_HEIGHT = 70;

type RegisterFrameProps = {
  theme: ThemeKey;
  error: TextKey | undefined;
  /** The two halves of the form. Each is told what its fields call when they get the focus. */
  upper: (onFocus: () => void) => ReactNode;
  lower: (onFocus: () => void) => ReactNode;
};

/** The page around the registration form, which keeps the half that is typed in above the keyboard. */
export function RegisterFrame({theme, error, upper, lower}: RegisterFrameProps) {
  const [scroller] = useState(() => new FormScroller());
  const [spaceHeight, setSpaceHeight] = useState(0);
  const [hasMenu, setHasMenu] = useState<boolean>();

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({endCoordinates}) => {
        // On Android the whole app ends above the keyboard.
        if (IS_IOS) setSpaceHeight(endCoordinates.height);
        scroller.follow(KEYBOARD_DELAY_MS);
      }),
      Keyboard.addListener(IS_IOS ? 'keyboardWillHide' : 'keyboardDidHide', () => {
        setSpaceHeight(0);
        scroller.showUpper();
      }),
    ];
    return () => {
      listeners.forEach((listener) => listener.remove());
      scroller.cancel();
    };
  }, [scroller]);

  const decideOnMenu = (_: number, height: number) =>
    setHasMenu((decided) => decided ?? height > DeviceInfo.deviceHeight - DeviceInfo.navH - FOOT_HEIGHT);

  return (
    <View style={CommonStyles.fill_container(theme)}>
      <NavBar theme={theme} title={t('page.Register_New')} right={<LanguageButton theme={theme} isInBar />} />
      {error && <NoticeBar theme={theme} type="error" detail={t(error)} />}
      <ScrollView
        ref={(view) => scroller.attach(view)}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={decideOnMenu}
        contentContainerStyle={{paddingBottom: RegisterStyles.rg_scroll_content.paddingBottom + spaceHeight}}
      >
        <View onLayout={scroller.measureUpper}>
          {!error && <NoticeBar theme={theme} detail={t('page.Register_Referrer_Info')} />}
          {upper(scroller.showUpper)}
        </View>
        {lower(scroller.showLower)}
      </ScrollView>
      <View
        style={[
          LoginStyles.lg_bottom,
          hasMenu && styles.footWithMenu,
          {backgroundColor: THEME_PALETTES[theme].bgColor_01},
        ]}
      >
        <VersionLine style={LoginStyles.lg_version(theme)} />
      </View>
      {hasMenu && (
        <DebouncedTouchable
          aria-label={t('page.Common_More')}
          onPress={scroller.showEnd}
          style={[RegisterStyles.reg_menu, styles.menu]}
        >
          <SvgIcon name={ICONS.vq_scroll_bottom} size={26} color={THEME_PALETTES.normal.themeColor} />
        </DebouncedTouchable>
      )}
    </View>
  );
}

// The button lies in the foot: floating above the form, it would cover the buttons at its right edge.
const styles = StyleSheet.create({
  footWithMenu: {height: 52, justifyContent: 'center'},
  menu: {bottom: 4, width: 44, height: 44},
});
