import type {ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {NavBar, type NavBarProps} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {PageScroller} from './PageScroller';

type PageProps = NavBarProps & {
  /** The cards' colour in place of the page's. */
  isPlain?: boolean;
  /** Stays in sight under the bar. */
  header?: ReactNode;
  /** Stays in sight at the foot. */
  footer?: ReactNode;
  bodyStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The bar, and a body that scrolls above the keyboard and lets taps through while that is up. */
export function Page({isPlain, header, footer, bodyStyle, children, ...bar}: PageProps) {
  return (
    <View style={isPlain ? CommonStyles.container(bar.theme) : CommonStyles.fill_container(bar.theme)}>
      <NavBar {...bar} />
      {header}
      <PageScroller automaticallyAdjustKeyboardInsets contentContainerStyle={[styles.body, bodyStyle]}>
        {children}
      </PageScroller>
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({body: {flexGrow: 1}});
