import {Image} from 'expo-image';
import {memo, useState, type PropsWithChildren} from 'react';
import {Keyboard, KeyboardAvoidingView, ScrollView, StatusBar, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {BrandAssets} from '@/core/look/brandAssets';
import {CommonStyles} from '@/core/look/commonStyles';
import {LoginStyles} from '@/core/look/loginStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {VersionLine} from '@/core/look/VersionLine';
import {ServiceLauncher} from '@/core/service/customerService';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import {useAppSelector} from '@/core/store/hooks';
import {appRecord} from '@/platform/appRecord';

/** What the form and the foot take of the height. */
const FORM_HEIGHT = 400;
const SMALLEST_LOGO_SCALE = 0.4;
const {lg_top, lg_top_icon} = LoginStyles;

type LoginFrameProps = PropsWithChildren<{
  theme: ThemeKey;
  /** A touch that no control takes, unless it only puts the keyboard away. */
  onIdleTouch: () => void;
}>;

/** The logo above the sign-in form and the foot below it. The logo makes room for the keyboard and on low screens. */
export function LoginFrame({theme, onIdleTouch, children}: LoginFrameProps) {
  const [height, setHeight] = useState(DeviceInfo.deviceHeight);
  const room = (height - FORM_HEIGHT) / (lg_top_icon.height + lg_top.marginBottom);
  const scale = Math.min(1, Math.max(SMALLEST_LOGO_SCALE, room));

  function noteTouch() {
    if (!Keyboard.isVisible()) onIdleTouch();
    return false;
  }

  return (
    // On Android the app's frame ends above the keyboard already.
    <KeyboardAvoidingView
      enabled={DeviceInfo.deviceOS === 'ios'}
      behavior="padding"
      style={[CommonStyles.container(theme), {paddingTop: DeviceInfo.isIphoneX ? 0 : DeviceInfo.statusH}]}
    >
      <StatusBar barStyle="dark-content" />
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onLayout={({nativeEvent}) => nativeEvent.layout.height > 0 && setHeight(nativeEvent.layout.height)}
        contentContainerStyle={styles.fill}
      >
        <View style={styles.fill} onStartShouldSetResponder={noteTouch}>
          <View style={LoginStyles.lg_main}>
            <Logo scale={scale} />
            {children}
          </View>
          <Foot theme={theme} />
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const Logo = memo(function Logo({scale}: {scale: number}) {
  return (
    <View style={[lg_top, {marginBottom: lg_top.marginBottom * scale * scale}]}>
      <Image
        source={BrandAssets.getBrandLogoLocal(appRecord.name)}
        accessibilityLabel={appRecord.subName}
        contentFit="contain"
        style={[lg_top_icon, {height: lg_top_icon.height * scale}]}
      />
    </View>
  );
});

const Foot = memo(function Foot({theme}: {theme: ThemeKey}) {
  useLocale();
  const ContactService = useAppSelector((state) => state.app.ContactService);
  const CustomerServiceUrl = useAppSelector((state) => state.app.CustomerServiceUrl);
  return (
    <View style={LoginStyles.lg_bottom}>
      <ServiceContactButton
        theme={theme}
        callback={() => void ServiceLauncher.openUrl({ContactService, SystemId: '', CustomerServiceUrl})}
      />
      <VersionLine style={LoginStyles.lg_version(theme)} />
    </View>
  );
});

const styles = StyleSheet.create({fill: {flexGrow: 1}});
