import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type CSSProperties,
} from 'react';
import type {WebFrameProps} from './WebFrame.types';
import {isOfOrigin} from './webMessages';

/** All that a page may do in a phone's web view. Taking the whole window to another address is not among it. */
const SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-downloads';

/** Nothing for a page of another origin, and in a browser that is too old to tell. */
function navigationOf(frame: HTMLIFrameElement | null): Navigation | undefined {
  return frame?.contentDocument?.defaultView?.navigation;
}

/** A web page that fills its parent. In here it is an iframe, whose page talks through `parent.postMessage`. */
export function WebFrame(props: WebFrameProps) {
  const {url, label, messageOrigin, onMessage, onLoad, onLoadEnd, onNavigation, allowsFullScreen, ref} = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const [navigation, setNavigation] = useState<Navigation>();

  useImperativeHandle(ref, () => ({
    postMessage(data) {
      if (messageOrigin) frame.current?.contentWindow?.postMessage(data, messageOrigin);
    },
    goBack() {
      if (navigation?.canGoBack) history.back();
    },
    goBackBy(entries) {
      const steps = Math.min(entries, navigation?.currentEntry?.index ?? 0);
      if (steps) history.go(-steps);
      else navigation?.reload();
    },
  }));

  const receive = useEffectEvent(({source, origin, data}: MessageEvent<unknown>) => {
    const isFromPage = source === frame.current?.contentWindow && isOfOrigin(origin, messageOrigin);
    if (isFromPage && typeof data === 'string') onMessage?.(data, navigation?.canGoBack ?? false);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const report = (history?: Navigation) =>
    onNavigation?.(history?.canGoBack ?? false, history?.currentEntry?.url ?? url);
  const reportStep = useEffectEvent(() => report(navigation));
  useEffect(() => {
    const listen = () => reportStep();
    navigation?.addEventListener('currententrychange', listen);
    return () => navigation?.removeEventListener('currententrychange', listen);
  }, [navigation]);

  // The frame's steps are part of the window's history: left there, each would swallow a press of the Back button.
  useLayoutEffect(() => {
    const element = frame.current;
    return () => {
      const steps = navigationOf(element)?.currentEntry?.index ?? 0;
      // Asked while the frame is still there, the way back would be given up with it.
      if (steps > 0) setTimeout(() => history.go(-steps));
    };
  }, []);

  function loaded() {
    const current = navigationOf(frame.current);
    setNavigation(current);
    onLoad?.();
    onLoadEnd?.();
    report(current);
  }

  return (
    <iframe
      ref={frame}
      src={url}
      title={label}
      sandbox={SANDBOX}
      allowFullScreen={allowsFullScreen}
      allow={props.playsMedia ? 'autoplay' : undefined}
      onLoad={loaded}
      style={FILL}
    />
  );
}

const FILL: CSSProperties = {flex: 1, width: '100%', minHeight: 0, border: 0, background: '#FFFFFF'};
