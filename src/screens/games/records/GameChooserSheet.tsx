import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {TILE_GAP, tileGrid} from '@/components/bank/tileGrid';
import {ChosenCorner} from '@/components/form/ChosenCorner';
import {BottomSheet} from '@/components/sheets/BottomSheet';
import {SheetHead} from '@/components/sheets/SheetHead';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {GameAssets} from '@/core/look/gameAssets';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import type {RecordedPlatform} from '@/domain/games/gameParams';
import {t} from '@/i18n';
import {CLOSED} from '../gamePlatform';

type GameChooserSheetProps = {
  theme: ThemeKey;
  isOpen: boolean;
  platforms: readonly RecordedPlatform[];
  chosenCode: string | undefined;
  callback: (platform: RecordedPlatform) => void;
  onClose: () => void;
};

const CHOOSER_TILE = 3;
const TABLET_COLUMNS = 9;

export function GameChooserSheet({theme, isOpen, platforms, chosenCode, callback, onClose}: GameChooserSheetProps) {
  const {bgColor, bgColor_01, themeColor, lineColor_01} = THEME_PALETTES[theme];
  const title = t('page.Game_Choose');

  function drawTile(platform: RecordedPlatform) {
    const {PlatformCode, Name, Status} = platform;
    const isChosen = PlatformCode === chosenCode;
    const frame = isChosen ? {borderWidth: 2, borderColor: themeColor} : {borderWidth: 1, borderColor: lineColor_01};
    return (
      <DebouncedTouchable
        key={PlatformCode}
        aria-label={Name || PlatformCode}
        aria-selected={isChosen}
        activeOpacity={0.8}
        style={[styles.tile, {backgroundColor: bgColor}]}
        onPress={() => callback(platform)}
      >
        <Image source={GameAssets.getGames(0, PlatformCode, CHOOSER_TILE)} style={styles.picture} />
        {Status !== CLOSED.maintenance && <View style={[StyleSheet.absoluteFill, styles.frame, frame]} />}
        {isChosen && <ChosenCorner theme={theme} size={30} tickSize={18} />}
      </DebouncedTouchable>
    );
  }

  return (
    <BottomSheet isOpen={isOpen} label={title} onPressOutside={onClose} style={{backgroundColor: bgColor_01}}>
      <SheetHead theme={theme} title={title} onCancel={onClose} onConfirm={onClose} />
      <ScrollView bounces={false} style={styles.body} contentContainerStyle={styles.grid}>
        {platforms.map(drawTile)}
      </ScrollView>
    </BottomSheet>
  );
}

const {side} = tileGrid(DeviceInfo, TABLET_COLUMNS);
const RADIUS = 8;

const styles = StyleSheet.create({
  // Half a row at the end tells that more follow.
  body: {flexGrow: 0, maxHeight: 3.5 * (side + TILE_GAP)},
  grid: {
    minHeight: 110,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: TILE_GAP,
    paddingVertical: TILE_GAP,
    paddingLeft: TILE_GAP,
  },
  tile: {borderRadius: RADIUS, overflow: 'hidden'},
  picture: {width: side, height: side},
  frame: {borderRadius: RADIUS},
});
