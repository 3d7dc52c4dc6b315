import {memo, useEffect, useRef, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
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
  const strip = useRef<ScrollView>(null);
  const [contentWidth, setContentWidth] = useState(0);
  const overflow = contentWidth - DeviceInfo.deviceWidth;
  const index = pages.indexOf(selected);

  useEffect(() => {
    if (overflow <= 0 || !isShow) return;
    const x = stripOffset(index, overflow);
    const timer = setTimeout(() => strip.current?.scrollTo({x}), x && SETTLE_MS);
    return () => clearTimeout(timer);
  }, [index, overflow, isShow]);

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
          contentContainerStyle={DeviceInfo.isPad && styles.centred}
          onContentSizeChange={(width) => width > 0 && setContentWidth(width)}
        >
          {pages.map((page) => (
            <Tab key={page} theme={theme} page={page} isSelected={page === selected} callback={callback} />
          ))}
        </ScrollView>
      )}
    </View>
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
  centred: {flexGrow: 1, justifyContent: 'center'},
  tab: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10},
  title: {fontSize: StyleConstants.textBig},
  selectedTitle: {fontSize: StyleConstants.textBigger},
  line: {position: 'absolute', bottom: 0, left: '25%', width: '50%', height: 2, borderRadius: 1},
});
