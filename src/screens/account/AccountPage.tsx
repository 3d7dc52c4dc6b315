import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {NavBar} from '../../components/navBar/NavBar';
import {CommonStyles} from '../../core/look/commonStyles';
import {LoginStyles} from '../../core/look/loginStyles';
import type {ThemeKey} from '../../core/look/palettes';
import {VersionLine} from '../../core/start/VersionLine';

type AccountPageProps = {theme: ThemeKey; title: string; hasBack?: boolean; right?: ReactNode; children: ReactNode};

/** A page behind the sign-in screen: the bar, a body that scrolls above the keyboard, and the version at its foot. */
export function AccountPage({theme, title, hasBack = true, right, children}: AccountPageProps) {
  return (
    <View style={CommonStyles.fill_container(theme)}>
      <NavBar theme={theme} title={title} left={hasBack ? undefined : true} right={right} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        <View>{children}</View>
        <View style={LoginStyles.lg_bottom}>
          <VersionLine style={LoginStyles.lg_version(theme)} />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({body: {flexGrow: 1, justifyContent: 'space-between'}});
