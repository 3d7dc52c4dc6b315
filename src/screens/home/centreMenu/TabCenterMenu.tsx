/*
 * Fades in a layer with two rows for round shortcuts above the tab bar. `menuRows` picks the
 * shortcuts from the user's type and level, and `drawShortcut` makes a button of each key by way
 * of `SHORTCUTS`. A press on a shortcut closes the menu and hands the key to the owner, while a
 * press on the backdrop just closes it. The component keeps no state but its opacity, and leaves
 * it to the owner to take it away.
 */
import {useEffect, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {canGoBack} from '@/core/navigation/navUtil';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {useAppSelector} from '@/core/store/hooks';
import {t, type TextKey} from '@/i18n';
import {HAS_NATIVE_DRIVER} from '@/platform/views/nativeDriver';
import {BAR_HEIGHT, TabBarStyles} from '../tabBar/tabBarStyles';
import {MENU_KEYS, menuRows, type MenuKey} from './menuLayout';

type TabCenterMenuProps = {
  theme: ThemeKey;
  userType: number;
  ParentLevel: number | undefined;
  /** The activity messages that the user has not seen. */
  activeNum: number;
  /** A shortcut was pressed. `onClose` has run before. */
  callback: (key: MenuKey) => void;
  onClose: () => void;
};

const FADE_MS = 200;
const SHORTCUT_SIZE = 55;

const SHORTCUTS: Record<MenuKey, {icon: string; label: TextKey}> = {
  MENU_ACTIVE: {icon: ICONS.vq_menu_active, label: 'page.Common_Activity'},
  MENU_GAME_RECORD: {icon: ICONS.vq_menu_game, label: 'page.Game_Record'},
  MENU_QRCODE: {icon: ICONS.vq_menu_code, label: 'page.Common_Code'},
  MENU_ORDER: {icon: ICONS.vq_menu_order, label: 'page.Order'},
};

/** The round shortcuts that float above the tab bar after a long press on its centre button. */
export function TabCenterMenu({theme, userType, ParentLevel, activeNum, callback, onClose}: TabCenterMenuProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  // Runs once, since `opacity` stays the same object at every render. Closing has no fade.
  useEffect(
    () => Animated.timing(opacity, {toValue: 1, duration: FADE_MS, useNativeDriver: HAS_NATIVE_DRIVER}).start(),
    [opacity],
  );
  // A notice or a link may open a screen while the menu shows.
  const isCovered = useAppSelector(({nav}) => canGoBack(nav));
  // While a screen covers the menu, a new `onClose` function runs this effect again, so the owner
  // must bear more than one call.
  useEffect(() => {
    if (isCovered) onClose();
  }, [isCovered, onClose]);

  const {menuColor, themeColor} = THEME_PALETTES[theme];
  const {upper, lower} = menuRows({UserType: userType, ParentLevel});
  const drawShortcut = (key: MenuKey) => (
    <DebouncedTouchable
      key={key}
      aria-label={t(SHORTCUTS[key].label)}
      activeOpacity={0.8}
      onPress={() => {
        onClose();
        callback(key);
      }}
      style={[styles.shortcut, {backgroundColor: menuColor}]}
    >
      <SvgIcon name={SHORTCUTS[key].icon} size={29} color={themeColor} />
      {key === MENU_KEYS.MENU_ACTIVE && activeNum > 0 && (
        <View testID="dot" style={[TabBarStyles.nav_point, styles.dot]} />
      )}
    </DebouncedTouchable>
  );

  return (
    <Layer level="sheet">
      <Animated.View style={[StyleSheet.absoluteFill, {opacity}]}>
        <Backdrop placement="bottom" label={t('page.Common_More')} onPress={onClose} style={styles.rows}>
          <View style={[styles.row, styles.upperRow, upper.length === 1 && styles.centred]}>
            {upper.map(drawShortcut)}
          </View>
          <View style={styles.row}>{lower.map(drawShortcut)}</View>
        </Backdrop>
      </Animated.View>
    </Layer>
  );
}

/**
 * Two shortcuts of 55 leave a gap of 25 in the upper row of 135 and of 120 in the lower row of
 * 230. `box-none` keeps a row from catching presses in such a gap. A single upper shortcut needs
 * `centred`, as `space-between` would put it at the row's start.
 */
const styles = StyleSheet.create({
  rows: {alignItems: 'center', paddingBottom: BAR_HEIGHT},
  row: {
    width: 230,
    height: SHORTCUT_SIZE,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  upperRow: {width: 135},
  centred: {justifyContent: 'center'},
  shortcut: {
    width: SHORTCUT_SIZE,
    height: SHORTCUT_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SHORTCUT_SIZE / 2,
  },
  dot: {top: 3, right: 3},
});
