import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {newsTileSize, TILE_GAP} from './lobbyLayout';
import {isLink, type NewsItem} from './lobbyRules';
import {PictureLink} from './PictureLink';

type GameNewsGridProps = {theme: ThemeKey; news: readonly NewsItem[]; onOpen: (url: string) => void};

export const GameNewsGrid = memo(function GameNewsGrid({theme, news, onOpen}: GameNewsGridProps) {
  useLocale();
  const tile = [styles.tile, newsTileSize(DeviceInfo), {backgroundColor: THEME_PALETTES[theme].bgColor}];
  return (
    <View style={styles.grid}>
      {news.map(({Logo, Url}, index) => (
        <PictureLink
          key={index}
          picture={Logo}
          label={`${t('page.Game_Information')} ${index + 1}`}
          style={tile}
          resizeMode="contain"
          onPress={isLink(Url) ? () => onOpen(Url) : undefined}
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingTop: TILE_GAP,
    paddingLeft: 15,
    columnGap: 15,
    rowGap: TILE_GAP,
  },
  tile: {borderRadius: 10},
});
