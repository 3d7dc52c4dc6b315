import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {LoginStyles} from '@/core/look/loginStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {VersionLine} from '@/core/look/VersionLine';

type AccountPageProps = {
  theme: ThemeKey;
  title: string;
  /** The way back is left to the system's button. An iPhone has none, so there the bar keeps its own. */
  leftBySystem?: boolean;
  hasVersion?: boolean;
  right?: ReactNode;
  children: ReactNode;
};

/** A page behind the sign-in screen: the bar, a body that scrolls above the keyboard, and the version at its foot. */
export function AccountPage({theme, title, leftBySystem, hasVersion = true, right, children}: AccountPageProps) {
  const hasBack = !leftBySystem || DeviceInfo.deviceOS === 'ios';
  return (
    <View style={CommonStyles.fill_container(theme)}>
      <NavBar theme={theme} title={title} left={hasBack ? undefined : true} right={right} />
      <PageScroller automaticallyAdjustKeyboardInsets contentContainerStyle={styles.body}>
        <View>{children}</View>
        {hasVersion && (
          <View style={LoginStyles.lg_bottom}>
            <VersionLine style={LoginStyles.lg_version(theme)} />
          </View>
        )}
      </PageScroller>
    </View>
  );
}

const styles = StyleSheet.create({body: {flexGrow: 1, justifyContent: 'space-between'}});
