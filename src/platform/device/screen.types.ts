/** The area that the app is drawn in, as it was at start. All sizes are layout points. */
export type ScreenMetrics = {
  /** The browser counts as Android. */
  os: 'android' | 'ios';
  width: number;
  height: number;
  /** Of the whole screen, held upright. In a split window the app has only part of it. */
  screenWidth: number;
  /** Android's status bar, which the app draws under. */
  statusBarHeight: number;
  /** What the system covers at the edges. The present values are in `SafeAreaInsetsContext`. */
  insets: {top: number; bottom: number};
  /** The system's own word for it; Android has none. */
  isTablet: boolean;
};
