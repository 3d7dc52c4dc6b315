import {Image, type ImageProps} from 'expo-image';
import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {GameAssets} from '@/core/look/gameAssets';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {VersionLine} from '@/core/look/VersionLine';
import {Layer} from '@/core/overlay/Layer';
import {ServiceLauncher} from '@/core/service/customerService';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import {useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';
import {exitApp} from '@/platform/device/exitApp';

/** The page looks the same in every brand. */
const THEME = 'halvex';
const LOW_SCREEN = 600;
/** A low screen has less air, so that the way to customer service stays in sight. */
const GAPS =
  DeviceInfo.deviceHeight < LOW_SCREEN ? {picture: 20, heading: 20, exit: 30} : {picture: 60, heading: 50, exit: 80};

/** Covers the app from the first maintenance answer until the app is closed. */
export function MaintenanceOverlay() {
  const maintain = useAppSelector((state) => state.app.maintain);
  return <Layer level="maintenance">{maintain && <MaintenancePage />}</Layer>;
}

function MaintenancePage() {
  const {maintainTime, ContactService, CustomerServiceUrl} = useAppSelector((state) => state.app);
  const SystemId = useAppSelector((state) => state.user.SystemId);
  const [picture, setPicture] = useState<ImageProps['source']>();
  useEffect(() => void GameAssets.getPlatformMaintainIcon().then(setPicture), []);

  return (
    <ScrollView
      role="dialog"
      aria-label={t('page.Maintain_Tip')}
      style={styles.page}
      contentContainerStyle={styles.column}
    >
      <Image source={picture} contentFit="contain" style={styles.picture} />
      <Text role="heading" style={[styles.line, styles.heading]}>
        {t('page.Maintain_Tip')}
      </Text>
      {!!maintainTime &&
        [t('page.Maintain_Tip1'), maintainTime, 'UTC+8:00'].map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      <AppButton
        type={AppButton.type.ALERT}
        title={t('page.Common_Exit')}
        theme={THEME}
        onPress={exitApp}
        style={styles.exit}
      />
      <View style={styles.foot}>
        <ServiceContactButton
          isDark
          theme={THEME}
          callback={() => void ServiceLauncher.openUrl({ContactService, SystemId, CustomerServiceUrl})}
        />
        <VersionLine style={styles.version} />
      </View>
    </ScrollView>
  );
}

const palette = THEME_PALETTES[THEME];

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: palette.bgColor_01},
  column: {flexGrow: 1, alignItems: 'center'},
  picture: {width: 210, height: 210, marginTop: GAPS.picture},
  line: {
    marginTop: 6,
    paddingHorizontal: 20,
    color: palette.txtDarkColor,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  heading: {marginTop: GAPS.heading, marginBottom: 6, color: palette.txtGrayColor},
  exit: {width: '80%', height: 44, marginTop: GAPS.exit},
  foot: {flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', paddingTop: 20},
  version: {marginTop: 12, marginBottom: DeviceInfo.isIphoneX ? 30 : 10, color: palette.txtTipColor, fontSize: 12},
});
