import {useContext, type ReactNode} from 'react';
import {KeyboardAvoidingView, Pressable, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {acceptPress} from '@/core/look/pressFilter';
import {StyleConstants} from '@/core/look/styleConstants';
import {useBackButton} from '@/core/navigation/useBackButton';
import {t} from '@/i18n';
import {LayerContext} from './LayerContext';

type BackdropProps = {
  /** Where the children stand. With `free` they place themselves. */
  placement?: 'center' | 'bottom' | 'free';
  color?: string;
  /** A tap beside the children. Without it such a tap does nothing. */
  onPress?: () => void;
  /** The back button, which never reaches the screen below. By default it does what a tap beside the children does. */
  onBack?: () => void;
  role?: 'dialog' | 'alertdialog';
  /** The dialog's name for screen readers. */
  label?: string;
  /** For the box that the children stand in. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The dimmed ground of every dialog and sheet. It goes inside a `Layer`, or into `overlay.show`. */
export function Backdrop({
  placement = 'center',
  color = StyleConstants.modal,
  onPress,
  onBack = onPress,
  role = 'dialog',
  label,
  style,
  children,
}: BackdropProps) {
  // A sheet that opens later than an alert still lies below it, and must leave the button to the alert.
  const isTopDialog = useContext(LayerContext) !== 'shut';
  useBackButton(isTopDialog, () => {
    onBack?.();
    return true;
  });

  return (
    <View
      role={role}
      aria-label={label}
      onAccessibilityEscape={onBack}
      style={[StyleSheet.absoluteFill, {backgroundColor: color}]}
    >
      {onPress && (
        <Pressable
          role="button"
          aria-label={t('page.Common_Close')}
          tabIndex={-1}
          // The second half of the double tap that opened it must not close it again.
          onPress={() => acceptPress() && onPress()}
          style={styles.ground}
        />
      )}
      {/* On Android the app's frame has already made room for the keyboard. */}
      <KeyboardAvoidingView behavior="padding" enabled={DeviceInfo.deviceOS === 'ios'} style={styles.free}>
        <View style={[styles.free, styles[placement], style]}>{children}</View>
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, cursor: 'auto'},
  free: {flex: 1, pointerEvents: 'box-none'},
  center: {alignItems: 'center', justifyContent: 'center'},
  bottom: {justifyContent: 'flex-end'},
});
