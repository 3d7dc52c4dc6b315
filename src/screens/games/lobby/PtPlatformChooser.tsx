import {Image, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {GameAssets} from '@/core/look/gameAssets';
import {Backdrop} from '@/core/overlay/Backdrop';
import {overlay} from '@/core/overlay/overlay';
import {t} from '@/i18n';
import {PT, type GamePlatform} from '../gamePlatform';

/** On the toast's level, from which a step to another screen removes it. */
const slot = overlay.slot('notice');

/** Asks which of the two platforms behind the PT tile is meant. */
export const PtPlatformChooser = {
  show(platforms: readonly GamePlatform[], onChoice: (platform: GamePlatform) => void) {
    function choose(platform: GamePlatform) {
      slot.hide();
      onChoice(platform);
    }
    slot.show(
      <Backdrop color="rgba(0,0,0,0.6)" label={t('page.Game_Choose')} onPress={slot.hide}>
        <View aria-hidden style={styles.logoPlace}>
          <Image source={GameAssets.getPTGame(PT.tile)} style={styles.logo} />
        </View>
        {platforms.map((platform) => (
          <DebouncedTouchable
            key={platform.PlatformCode}
            aria-label={platform.Name}
            activeOpacity={0.8}
            onPress={() => choose(platform)}
          >
            <Image
              source={GameAssets.getPTGame(platform.PlatformCode === PT.tile ? 'PTL' : platform.PlatformCode)}
              style={styles.banner}
            />
          </DebouncedTouchable>
        ))}
      </Backdrop>,
      'shut',
    );
  },

  hide: slot.hide,
};

const LOGO_HEIGHT = 50.5;
const bannerWidth = Math.min(DeviceInfo.deviceWidth - 30, 460);

const styles = StyleSheet.create({
  logoPlace: {marginTop: -LOGO_HEIGHT, pointerEvents: 'none'},
  logo: {width: 180, height: LOGO_HEIGHT},
  banner: {width: bannerWidth, height: (bannerWidth * 36) / 67, marginTop: 5},
});
