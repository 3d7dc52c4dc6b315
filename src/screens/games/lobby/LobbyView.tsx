import {useEffect, useEffectEvent, useMemo, useRef, useState, type ReactNode} from 'react';
import {StatusBar, StyleSheet, View, type LayoutChangeEvent, type ScrollViewInstance} from 'react-native';
import {FromDraft, type Draft} from '@/components/form/Draft';
import {ListRefresh} from '@/components/lists/ListRefresh';
import {ListScroller} from '@/components/lists/ListScroller';
import {NavBar, useBarFrame} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {useAppSelector} from '@/core/store/hooks';
import {ownText, t} from '@/i18n';
import {Pager} from '@/platform/views/Pager';
import type {GamePlatform} from '../gamePlatform';
import {BannerCarousel} from './BannerCarousel';
import {GameCategoryTabBar} from './GameCategoryTabBar';
import {GameNewsGrid} from './GameNewsGrid';
import {GamePlatformGrid} from './GamePlatformGrid';
import {headHeight, LINE_HEIGHT, PLAYING_BAR_HEIGHT, type LobbyLayout} from './lobbyLayout';
import {platformsByPage, type ListReading, type LobbyPage} from './lobbyPages';
import type {Banner, NewsItem} from './lobbyRules';

/** What tells the cash lobby from the credit lobby to the eye. */
export type LobbyKind = LobbyLayout & {
  pages: readonly LobbyPage[];
  tilesOf: (list: readonly GamePlatform[]) => readonly GamePlatform[];
  loopsBanners: boolean;
  leadsSomewhere: (banner: Banner) => boolean;
};

export type LobbyViewProps = {
  theme: ThemeKey;
  kind: LobbyKind;
  page: Draft<LobbyPage>;
  banners: readonly Banner[];
  news: readonly NewsItem[];
  favourites: readonly GamePlatform[];
  favourReading: ListReading;
  reading: ListReading;
  isReload: boolean;
  barRight?: ReactNode;
  infoRow: ReactNode;
  /** With it the playing bar shows. */
  playingText?: string;
  /** The platform whose tile is marked as open. */
  gamePlaying?: string;
  isInView: () => boolean;
  onPage: (page: LobbyPage) => void;
  onRefresh: () => void;
  onRetry: () => void;
  onBanner: (banner: Banner) => void;
  onLink: (url: string) => void;
  onPlatform: (platform: GamePlatform) => void;
  onQuit: () => void;
};

const SCROLL_REPORT_MS = 60;

/** The height of the tab, for all that measures by the device. A keyboard or a hidden tab only ever gives less. */
function useOwnHeight() {
  const [height, setHeight] = useState(0);
  return ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (layout.height <= Math.max(height, layout.width)) return;
    DeviceInfo.deviceHeight = layout.height;
    setHeight(layout.height);
  };
}

export function LobbyView({theme, kind, page, news, favourites, playingText, onPage, ...props}: LobbyViewProps) {
  const palette = THEME_PALETTES[theme];
  const list = useAppSelector(({game}) => game.GameList);
  const platforms = useMemo(() => platformsByPage(kind.tilesOf(list)), [kind, list]);
  const tiles = {...platforms, favourites};
  const scroller = useRef<ScrollViewInstance>(null);
  const [isPinned, setPinned] = useState(false);
  const measure = useOwnHeight();
  const barFrame = useBarFrame();

  const bannerHeight = kind.bannerHeight(DeviceInfo);
  const pinsAt = headHeight(bannerHeight, Boolean(playingText)) + kind.pinsAt;
  const scrollTo = (y: number) => scroller.current?.scrollTo({y, animated: false});

  // While the strip is pinned, a page of platforms begins right under it.
  const showTopOfPage = useEffectEvent(() => isPinned && kind.pages.indexOf(page.value) > 1 && scrollTo(pinsAt + 1));
  useEffect(() => page.listen(() => showTopOfPage()), [page]);

  const withPage = (draw: (shown: LobbyPage) => ReactNode) => (
    <FromDraft of={page} pick={(shown) => shown}>
      {draw}
    </FromDraft>
  );
  const strip = (form: {isNav: true} | {isShow: boolean}) =>
    withPage((shown) => (
      <GameCategoryTabBar theme={theme} pages={kind.pages} selected={shown} callback={onPage} {...form} />
    ));
  const grids = kind.pages.map((name) =>
    name === 'news' ? (
      <GameNewsGrid key={name} theme={theme} news={news} onOpen={props.onLink} />
    ) : (
      <GamePlatformGrid
        key={name}
        theme={theme}
        page={name}
        data={tiles[name]}
        reading={name === 'favourites' ? props.favourReading : props.reading}
        gamePlaying={name === 'favourites' ? undefined : props.gamePlaying}
        callback={props.onPlatform}
        onRetry={props.onRetry}
      />
    ),
  );

  return (
    <View style={CommonStyles.container(theme)} onLayout={measure}>
      {isPinned ? (
        <View style={[barFrame, {backgroundColor: palette.barColor}]}>
          <StatusBar barStyle="dark-content" />
          {strip({isNav: true})}
        </View>
      ) : (
        <NavBar theme={theme} leftTitle={t('page.Game')} right={props.barRight} />
      )}
      <ListScroller
        ref={scroller}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        scrollEventThrottle={SCROLL_REPORT_MS}
        onScroll={({nativeEvent}) => setPinned(nativeEvent.contentOffset.y >= pinsAt)}
        refreshControl={<ListRefresh theme={theme} refreshing={props.isReload} onRefresh={props.onRefresh} />}
      >
        {!!playingText && (
          <NoticeBar
            theme={theme}
            type="gaming"
            detail={playingText}
            numberLine={1}
            actionTitle={t('page.Game_Out')}
            callback={props.onQuit}
            style={styles.playing}
          />
        )}
        <BannerCarousel
          theme={theme}
          banners={props.banners}
          height={bannerHeight}
          loops={kind.loopsBanners}
          isInView={props.isInView}
          leadsSomewhere={kind.leadsSomewhere}
          onPress={props.onBanner}
        />
        {props.infoRow}
        <View style={{height: LINE_HEIGHT, backgroundColor: palette.lineColor_02}} />
        {strip({isShow: !isPinned})}
        {withPage((shown) => (
          <>
            <Pager
              index={kind.pages.indexOf(shown)}
              width={DeviceInfo.deviceWidth}
              height={kind.getScrollH(shown, (shown === 'news' ? news : tiles[shown]).length, DeviceInfo)}
              onSwipe={(reached) => onPage(kind.pages[reached] ?? shown)}
            >
              {grids}
            </Pager>
            {isPinned && shown === 'all' && <View style={styles.spacer} />}
          </>
        ))}
      </ListScroller>
      {isPinned && (
        <DebouncedTouchable
          aria-label={ownText('toTop')}
          activeOpacity={0.8}
          style={[styles.toTop, {backgroundColor: palette.bgColor_01}]}
          onPress={() => scrollTo(0)}
        >
          <SvgIcon name={ICONS.vq_scroll_top} size={22} color={palette.themeColor} />
        </DebouncedTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  playing: {height: PLAYING_BAR_HEIGHT, minHeight: PLAYING_BAR_HEIGHT, paddingVertical: 0},
  spacer: {height: 60},
  toTop: {
    position: 'absolute',
    right: 15,
    bottom: 80,
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
  },
});
