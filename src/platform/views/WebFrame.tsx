import {useImperativeHandle, useRef} from 'react';
import {Platform, View} from 'react-native';
import {WebView} from 'react-native-webview';
import {links} from '../device/links';
import {appLinkOf, isForWebView} from './appLinks';
import {ANDROID_SCRIPT, IPHONE_SCRIPT} from './pageScripts';
import type {WebFrameProps} from './WebFrame.types';
import {deliveryScript, isOfOrigin} from './webMessages';

const drawNothing = () => <View />;
/** The library asks the system about all others before it opens them, and iOS knows none that the app has not listed. */
const EVERY_ADDRESS = ['*'];

/** Whatever keeps a page from showing is told. */
export const hidesRefusals: boolean = false;

/** A web page that fills its parent. */
export function WebFrame({
  url,
  label,
  messageOrigin,
  onMessage,
  onLoad,
  onLoadEnd,
  onNavigation,
  onError,
  onCrash,
  mayLoad,
  onAppMissing,
  script,
  playsMedia = false,
  hasCache = true,
  allowsFullScreen = false,
  ref,
}: WebFrameProps) {
  // The library's own default for this type would allow no properties.
  const view = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({
    postMessage(data) {
      const target = Platform.OS === 'android' ? 'document' : 'window';
      if (messageOrigin) view.current?.injectJavaScript(deliveryScript(data, messageOrigin, target));
    },
    goBack: () => view.current?.goBack(),
    goBackBy: (entries) => view.current?.injectJavaScript(`history.go(${-entries}); true;`),
  }));

  async function openApp(address: string) {
    const {link, pageWithoutApp} = appLinkOf(address);
    await links.open(link).catch((error: unknown) => {
      if (!pageWithoutApp) throw error;
      view.current?.injectJavaScript(`location.assign(${JSON.stringify(pageWithoutApp)}); true;`);
    });
  }

  return (
    <WebView<object>
      ref={view}
      source={{uri: url}}
      aria-label={label}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      cacheEnabled={hasCache}
      allowsFullscreenVideo={allowsFullScreen}
      allowsInlineMediaPlayback={playsMedia}
      mediaPlaybackRequiresUserAction={!playsMedia}
      injectedJavaScript={script ?? (Platform.OS === 'android' ? ANDROID_SCRIPT : undefined)}
      injectedJavaScriptBeforeContentLoaded={Platform.OS === 'ios' ? IPHONE_SCRIPT : undefined}
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly={false}
      textZoom={100}
      bounces={false}
      // Left out, it is 0 on iPhones, where a page would stop with the finger. Android's half fails on the word "normal".
      decelerationRate={0.998}
      androidLayerType="hardware"
      onMessage={({nativeEvent}) => {
        if (isOfOrigin(nativeEvent.url, messageOrigin)) onMessage?.(nativeEvent.data, nativeEvent.canGoBack);
      }}
      onLoad={() => onLoad?.()}
      onLoadEnd={() => onLoadEnd?.()}
      onNavigationStateChange={(step) => onNavigation?.(step.canGoBack, step.url)}
      originWhitelist={EVERY_ADDRESS}
      onShouldStartLoadWithRequest={({url: address}) => {
        if (isForWebView(address)) return mayLoad?.(address) ?? true;
        if (onAppMissing) openApp(address).catch(onAppMissing);
        return false;
      }}
      // Else Android opens the system browser for a new window, without this page's cookies.
      setSupportMultipleWindows={false}
      onError={onError}
      onHttpError={onError}
      renderError={onError && drawNothing}
      onRenderProcessGone={() => onCrash?.()}
      onContentProcessDidTerminate={() => onCrash?.()}
    />
  );
}
