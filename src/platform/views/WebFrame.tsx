import {useImperativeHandle, useRef} from 'react';
import {Platform, View} from 'react-native';
import {WebView} from 'react-native-webview';
import type {WebFrameProps} from './WebFrame.types';
import {deliveryScript, isOfOrigin} from './webMessages';

const drawNothing = () => <View />;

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
  script,
  playsMedia = false,
  hasCache = true,
  allowsFullScreen = false,
  ref,
}: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    postMessage(data) {
      const target = Platform.OS === 'android' ? 'document' : 'window';
      if (messageOrigin) view.current?.injectJavaScript(deliveryScript(data, messageOrigin, target));
    },
    goBack: () => view.current?.goBack(),
    goBackBy: (entries) => view.current?.injectJavaScript(`history.go(${-entries}); true;`),
  }));

  return (
    <WebView
      ref={view}
      source={{uri: url}}
      aria-label={label}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      cacheEnabled={hasCache}
      allowsFullscreenVideo={allowsFullScreen}
      allowsInlineMediaPlayback={playsMedia}
      mediaPlaybackRequiresUserAction={!playsMedia}
      injectedJavaScript={script}
      textZoom={100}
      bounces={false}
      androidLayerType="hardware"
      onMessage={({nativeEvent}) => {
        if (isOfOrigin(nativeEvent.url, messageOrigin)) onMessage?.(nativeEvent.data, nativeEvent.canGoBack);
      }}
      onLoad={() => onLoad?.()}
      onLoadEnd={() => onLoadEnd?.()}
      onNavigationStateChange={(step) => onNavigation?.(step.canGoBack, step.url)}
      onShouldStartLoadWithRequest={mayLoad && ((request) => mayLoad(request.url))}
      onError={onError}
      onHttpError={onError}
      renderError={onError && drawNothing}
      onRenderProcessGone={() => onCrash?.()}
      onContentProcessDidTerminate={() => onCrash?.()}
    />
  );
}
