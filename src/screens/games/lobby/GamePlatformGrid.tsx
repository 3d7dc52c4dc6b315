import {memo, startTransition, useDeferredValue, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {RetryList} from '@/components/lists/RetryList';
import {EmptyView} from '@/components/rows/EmptyView';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {standsFor, type GamePlatform} from '../gamePlatform';
import {BIG_FAVOURITES, SECTION_BAR, TILE_GAP, TILE_KIND, tileSize, type TileKind} from './lobbyLayout';
import type {ListReading, LobbyPage} from './lobbyPages';
import {PlatformTile} from './PlatformTile';

type GamePlatformGridProps = {
  theme: ThemeKey;
  page: LobbyPage;
  data: readonly GamePlatform[];
  reading: ListReading;
  /** The platform that holds the user's credit. */
  gamePlaying?: string;
  callback: (platform: GamePlatform) => void;
  onRetry: () => void;
};

/** As many as the lobby's first screen can show. */
const FIRST_TILES = DeviceInfo.isPad ? 36 : 15;

/** What is in view when the lobby opens is drawn first. While the app takes touches the rest of that page follows, then the others. */
function useShownTiles(page: LobbyPage, data: readonly GamePlatform[]) {
  const hasFirstPage = useDeferredValue(data.length > 0, false);
  const [hasOthers, setHasOthers] = useState(false);
  useEffect(() => {
    if (hasFirstPage) startTransition(() => setHasOthers(true));
  }, [hasFirstPage]);
  if (page === 'all') return hasFirstPage ? data : data.slice(0, FIRST_TILES);
  return hasOthers ? data : [];
}

export const GamePlatformGrid = memo(function GamePlatformGrid(props: GamePlatformGridProps) {
  const {theme, page, data, gamePlaying, callback} = props;
  useLocale();
  const shown = useShownTiles(page, data);
  const {themeColor, txtDarkColor} = THEME_PALETTES[theme];

  const tiles = (platforms: readonly GamePlatform[], kind: TileKind) => (
    <View style={styles.grid}>
      {platforms.map((platform) => (
        <PlatformTile
          key={platform.PlatformCode}
          theme={theme}
          platform={platform}
          kind={kind}
          isOpen={standsFor(platform.PlatformCode, gamePlaying)}
          onPress={callback}
        />
      ))}
    </View>
  );

  if (!data.length) {
    const height = 2 * (tileSize(TILE_KIND.favourite, DeviceInfo).height + 6);
    const empty = {
      read: <EmptyView theme={theme} icon={IMAGES.vq_empty} content={t('page.List_NO_DATA')} />,
      unread: <EmptyView theme={theme} content={t('page.List_Loading')} />,
      failed: <RetryList theme={theme} onRetry={props.onRetry} />,
    };
    return <View style={{height}}>{empty[props.reading]}</View>;
  }
  if (page !== 'favourites') return tiles(shown, TILE_KIND.game);
  return (
    <>
      {tiles(shown.slice(0, BIG_FAVOURITES), TILE_KIND.favourite)}
      {shown.length > BIG_FAVOURITES && (
        <>
          <View style={styles.section}>
            <View style={[styles.mark, {backgroundColor: themeColor}]} />
            <Text role="heading" style={[styles.sectionTitle, {color: txtDarkColor}]}>
              {t('page.Recent_View')}
            </Text>
          </View>
          {tiles(shown.slice(BIG_FAVOURITES), TILE_KIND.recent)}
        </>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', paddingTop: TILE_GAP, paddingLeft: 6, gap: TILE_GAP},
  section: {
    height: SECTION_BAR.height,
    marginTop: SECTION_BAR.top,
    marginLeft: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  mark: {width: 2, height: 16},
  sectionTitle: {fontSize: StyleConstants.textBig},
});
