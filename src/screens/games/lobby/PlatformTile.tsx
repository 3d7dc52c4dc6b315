import {memo} from 'react';
import {Image, StyleSheet, View, type ImageSourcePropType} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {GameAssets} from '@/core/look/gameAssets';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {CLOSED, isClosed, showsMaintenance, type GamePlatform} from '../gamePlatform';
import {TILE_KIND, tileSize, type TileKind} from './lobbyLayout';

type PlatformTileProps = {
  theme: ThemeKey;
  platform: GamePlatform;
  kind: TileKind;
  /** The user's credit sits in it. */
  isOpen: boolean;
  onPress: (platform: GamePlatform) => void;
};

type Cover = {picture?: ImageSourcePropType; width: number; caption: string};

function coverOf(platform: GamePlatform, isOpen: boolean): Cover | undefined {
  if (isOpen) return {picture: IMAGES.vq_game_playing, width: 28, caption: t('page.Game_Out01')};
  if (showsMaintenance(platform))
    return {picture: GameAssets.getMaintainIcon(), width: 24, caption: t('page.Common_Maintain01')};
  if (platform.Status === CLOSED.comingSoon)
    return {picture: IMAGES.vq_game_comming, width: 24, caption: t('page.Game_Coming01')};
  return undefined;
}

/** The cover's picture could not be made out on the platform's emblem. A disc hides that, and names the platform. */
const DISC_SHARE = 0.5;

const square = (side: number) => ({width: side, height: side});

export const PlatformTile = memo(function PlatformTile({theme, platform, kind, isOpen, onPress}: PlatformTileProps) {
  useLocale();
  const {PlatformCode, Name, IsHot, PaymentType} = platform;
  const {themeColor, bgColor} = THEME_PALETTES[theme];
  const {width, height, band, hot, point} = tileSize(kind, DeviceInfo);
  const disabled = isClosed(platform);
  const cover = coverOf(platform, isOpen);
  const inset = isOpen ? 1 : 0;

  return (
    <DebouncedTouchable
      aria-label={cover ? `${Name}, ${cover.caption}` : Name}
      activeOpacity={0.8}
      disabled={disabled}
      style={[styles.tile, {width, height, backgroundColor: bgColor}]}
      onPress={() => onPress(platform)}
    >
      <ImageWithPlaceholder
        isGame
        source={GameAssets.getGames(0, PlatformCode, kind)}
        placeIcon={IMAGES.vq_image_load}
        resizeMode="contain"
        style={StyleSheet.absoluteFill}
      />
      {cover && (
        <View style={[StyleSheet.absoluteFill, styles.cover, isOpen && {borderWidth: 2, borderColor: themeColor}]}>
          <View style={styles.coverPicture}>
            <View style={[styles.disc, square(Math.max(width * DISC_SHARE, 48))]}>
              <Image source={cover.picture} resizeMode="contain" style={{width: cover.width, height: 24}} />
              <Text numberOfLines={1} style={[styles.caption, styles.smallCaption]}>
                {Name}
              </Text>
            </View>
          </View>
          <View style={[styles.band, {minHeight: band}]}>
            <Text numberOfLines={1} style={[styles.caption, kind === TILE_KIND.recent && styles.smallCaption]}>
              {cover.caption}
            </Text>
          </View>
        </View>
      )}
      {Boolean(IsHot) && (
        <Image
          source={GameAssets.getHotIcon(!disabled)}
          style={[styles.mark, square(hot), {right: inset, bottom: inset}]}
        />
      )}
      {kind === TILE_KIND.favourite && <Image source={GameAssets.getFavourIcon()} style={styles.favourite} />}
      {(PaymentType ?? 0) > 0 && (
        <Image source={GameAssets.getPointIcon(!disabled)} style={[styles.mark, styles.point, square(point)]} />
      )}
    </DebouncedTouchable>
  );
});

const RADIUS = 10;
const COVER_INK = '#23252E';

const styles = StyleSheet.create({
  tile: {borderRadius: RADIUS, overflow: 'hidden'},
  cover: {borderRadius: RADIUS, overflow: 'hidden', backgroundColor: StyleConstants.modal},
  coverPicture: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  disc: {alignItems: 'center', justifyContent: 'center', borderRadius: 999, backgroundColor: COVER_INK},
  band: {justifyContent: 'center', paddingHorizontal: 2, backgroundColor: COVER_INK},
  caption: {
    color: StyleConstants.whiteColor,
    fontSize: StyleConstants.textMin,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  smallCaption: {fontSize: 10},
  mark: {position: 'absolute'},
  point: {top: 3, right: 3},
  favourite: {position: 'absolute', top: 5, left: 5, width: 16, height: 16},
});
