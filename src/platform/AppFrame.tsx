import type {PropsWithChildren} from 'react';
import {KeyboardAvoidingView, Platform, StyleSheet} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider, SafeAreaView} from 'react-native-safe-area-context';

/**
 * Holds the whole app, overlays included. Android draws edge to edge and no longer shrinks the window for the keyboard,
 * so there the frame ends above the gesture bar and the keyboard. The status bar is left to the screens, whose
 * pictures reach under it. Safe-area insets read inside the frame are those that it has not dealt with.
 */
export function AppFrame({children}: PropsWithChildren) {
  if (Platform.OS !== 'android') {
    return <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>;
  }
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.frame}>
        <KeyboardAvoidingView behavior="padding" style={styles.frame}>
          <SafeAreaProvider initialMetrics={metricsInside}>{children}</SafeAreaProvider>
        </KeyboardAvoidingView>
      </SafeAreaView>
    </SafeAreaProvider>
  );
}

const metricsInside = initialWindowMetrics && {
  frame: initialWindowMetrics.frame,
  insets: {top: initialWindowMetrics.insets.top, bottom: 0, left: 0, right: 0},
};

const styles = StyleSheet.create({frame: {flex: 1, backgroundColor: '#FFFFFF'}});
