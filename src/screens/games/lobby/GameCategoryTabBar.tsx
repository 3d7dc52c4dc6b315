import {LinearGradient} from 'expo-linear-gradient';
import {memo, useCallback, useEffect, useRef} from 'react';
import {ScrollView, StyleSheet, View, type ScrollViewInstance} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';
import {STRIP_HEIGHT} from './lobbyLayout';
import {PAGE_TABS, stripOffset, type LobbyPage} from './lobbyPages';

type TabProps = {theme: ThemeKey; page: LobbyPage; isSelected: boolean; callback: (page: LobbyPage) => void};

type GameCategoryTabBarProps = Pick<TabProps, 'theme' | 'callback'> & {
  pages: readonly LobbyPage[];
  selected: LobbyPage;
  /** It stands in the navigation bar's place. */
  isNav?: boolean;
  /** Off, it keeps its room and draws no tabs. */
  isShow?: boolean;
};

/** The chosen tab grows, and the strip waits for that. */
const SETTLE_MS = 50;

export const GameCategoryTabBar = memo(function GameCategoryTabBar(props: GameCategoryTabBarProps) {
  const {theme, pages, selected, callback, isNav, isShow = true} = props;
  const strip = useRef<ScrollViewInstance>(null);
  const overflow = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const index = pages.indexOf(selected);

  const handleTabOffset = useCallback(() => {
    clearTimeout(timer.current);
    if (overflow.current <= 0) return;
    const x = stripOffset(index, overflow.current);
    timer.current = setTimeout(() => strip.current?.scrollTo({x}), x && SETTLE_MS);
  }, [index]);

  useEffect(() => {
    handleTabOffset();
    return () => clearTimeout(timer.current);
  }, [handleTabOffset]);

  function handleWidth(contentWidth: number) {
    if (contentWidth <= 0) return;
    overflow.current = contentWidth - DeviceInfo.deviceWidth;
    handleTabOffset();
  }

  return (
    <View style={{height: isNav ? DeviceInfo.navH - DeviceInfo.statusH : STRIP_HEIGHT}}>
      {isShow && (
        <ScrollView
          ref={strip}
          role="tablist"
          horizontal
          bounces={false}
          scrollsToTop={false}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.tabs, DeviceInfo.isPad && styles.centred]}
          onContentSizeChange={handleWidth}
        >
          {pages.map((page) => (
            <Tab key={page} theme={theme} page={page} isSelected={page === selected} callback={callback} />
          ))}
        </ScrollView>
      )}
      <FadedEnds color={THEME_PALETTES[theme][isNav ? 'barColor' : 'bgColor_01']} />
    </View>
  );
});

const ACROSS = {start: {x: 0, y: 0}, end: {x: 1, y: 0}};

/** A tab that the screen's edge cuts fades out, which also tells that there are more. */
const FadedEnds = memo(function FadedEnds({color}: {color: string}) {
  const clear = `${color}00`;
  return (
    <>
      <LinearGradient {...ACROSS} colors={[color, clear]} style={[styles.fade, {left: 0}]} />
      <LinearGradient {...ACROSS} colors={[clear, color]} style={[styles.fade, {right: 0}]} />
    </>
  );
});

const Tab = memo(function Tab({theme, page, isSelected, callback}: TabProps) {
  useLocale();
  const {label, icon} = PAGE_TABS[page];
  const {themeColor, txtGrayColor} = THEME_PALETTES[theme];
  const color = isSelected ? themeColor : txtGrayColor;
  return (
    <Touchable
      role="tab"
      aria-selected={isSelected}
      activeOpacity={0.8}
      style={styles.tab}
      onPress={() => callback(page)}
    >
      <SvgIcon name={ICONS[icon]} size={isSelected ? 22 : 16} color={page === 'favourites' ? undefined : color} />
      <Text numberOfLines={1} style={[isSelected ? styles.selectedTitle : styles.title, {color}]}>
        {t(label)}
      </Text>
      {isSelected && <View style={[styles.line, {backgroundColor: themeColor}]} />}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  tabs: {paddingHorizontal: 8},
  fade: {position: 'absolute', top: 0, bottom: 0, width: 22, pointerEvents: 'none'},
  centred: {flexGrow: 1, justifyContent: 'center'},
  tab: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10},
  title: {fontSize: StyleConstants.textBig},
  selectedTitle: {fontSize: StyleConstants.textBigger, fontWeight: 'bold'},
  line: {position: 'absolute', bottom: 0, left: '25%', width: '50%', height: 2, borderRadius: 1},
});
