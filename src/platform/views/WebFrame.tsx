import {useImperativeHandle, useRef} from 'react';
import {Platform} from 'react-native';
import {WebView} from 'react-native-webview';
import type {WebFrameProps} from './WebFrame.types';
import {deliveryScript, isOfOrigin} from './webMessages';

/** A web page that fills its parent. */
export function WebFrame({
  url,
  label,
  messageOrigin,
  onMessage,
  onLoad,
  onLoadEnd,
  onNavigation,
  onCrash,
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
      textZoom={100}
      bounces={false}
      androidLayerType="hardware"
      onMessage={({nativeEvent}) => {
        if (isOfOrigin(nativeEvent.url, messageOrigin)) onMessage?.(nativeEvent.data);
      }}
      onLoad={() => onLoad?.()}
      onLoadEnd={() => onLoadEnd?.()}
      onNavigationStateChange={({canGoBack}) => onNavigation?.(canGoBack)}
      onRenderProcessGone={() => onCrash?.()}
      onContentProcessDidTerminate={() => onCrash?.()}
    />
  );
}
