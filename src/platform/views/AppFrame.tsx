import {Component, type PropsWithChildren} from 'react';
import {KeyboardAvoidingView, Platform, StyleSheet} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider, SafeAreaView} from 'react-native-safe-area-context';

/**
 * Holds the whole app, overlays included. Android draws edge to edge and no longer shrinks the window for the keyboard,
 * so there the frame ends above the gesture bar and the keyboard. The status bar is left to the screens, whose
 * pictures reach under it. Safe-area insets read inside the frame are those that it has not dealt with.
 */
export function AppFrame({children}: PropsWithChildren) {
  const app = <DrawingErrors>{children}</DrawingErrors>;
  if (Platform.OS !== 'android') {
    return <SafeAreaProvider initialMetrics={initialWindowMetrics}>{app}</SafeAreaProvider>;
  }
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.frame}>
        <KeyboardAvoidingView behavior="padding" style={styles.frame}>
          <SafeAreaProvider initialMetrics={metricsInside}>{app}</SafeAreaProvider>
        </KeyboardAvoidingView>
      </SafeAreaView>
    </SafeAreaProvider>
  );
}

/** React Native would end the app over an error in drawing without telling the handler that the crash reports hang on. */
class DrawingErrors extends Component<PropsWithChildren, {hasFailed: boolean}> {
  static getDerivedStateFromError = () => ({hasFailed: true});

  state = {hasFailed: false};

  componentDidCatch(error: unknown) {
    ErrorUtils.getGlobalHandler()(error, true);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

const metricsInside = initialWindowMetrics && {
  frame: initialWindowMetrics.frame,
  insets: {top: initialWindowMetrics.insets.top, bottom: 0, left: 0, right: 0},
};

const styles = StyleSheet.create({frame: {flex: 1, backgroundColor: '#FFFFFF'}});
