import {Image} from 'expo-image';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {BrandAssets} from '@/core/look/brandAssets';
import {CommonStyles} from '@/core/look/commonStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {VersionLine} from '@/core/look/VersionLine';
import {appRecord} from '@/platform/appRecord';
import {files} from '@/platform/storage/files';

/** The width of the screen for which the art was laid out. */
const DESIGN_WIDTH = 375;

type SplashArtProps = {theme: ThemeKey; hasLogo?: boolean};

/** The brand's picture, with its logo and the version at the bottom. It fills its parent. */
export function SplashArt({theme, hasLogo = true}: SplashArtProps) {
  const scale = DeviceInfo.deviceWidth / DESIGN_WIDTH;
  return (
    <View testID="splash-art" style={CommonStyles.container_center(theme)}>
      <View style={styles.art}>
        <Image
          source={BrandAssets.getBrandSplash(appRecord.name)}
          contentFit="contain"
          style={{width: 320 * scale, height: 320 * scale, marginTop: 80 * scale}}
        />
      </View>
      {hasLogo && <PackLogo />}
      <VersionLine style={CommonStyles.version_tip(theme)} />
    </View>
  );
}

/** The logo lies in an asset pack, so the first start shows none. */
function PackLogo() {
  const [areFilesOpen, setFilesOpen] = useState(false);
  const [isMissing, setMissing] = useState(false);
  useEffect(() => void files.open().then(() => setFilesOpen(true)), []);
  if (!areFilesOpen || isMissing) return null;
  return (
    <Image
      source={BrandAssets.getBrandLogoLocal(appRecord.name, true)}
      contentFit="contain"
      onError={() => setMissing(true)}
      style={styles.logo}
    />
  );
}

const styles = StyleSheet.create({
  art: {flex: 1},
  logo: {width: 220, height: 32, marginBottom: 10},
});
