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

/** Known only of a page of the app's own origin. */
function isErrorPage(frame: HTMLIFrameElement | null) {
  const [entry] = frame?.contentDocument?.defaultView?.performance.getEntriesByType('navigation') ?? [];
  return entry !== undefined && 'responseStatus' in entry && Number(entry.responseStatus) >= 400;
}

/** The page itself is not asked for a second time: its address may be good for one visit. */
const isHostUp = (url: string) =>
  fetch(new URL('/', url), {method: 'HEAD', mode: 'no-cors', credentials: 'omit', cache: 'no-store'}).then(
    () => true,
    () => false,
  );

/** A page of another origin that refuses to be framed looks to the app like one that has loaded. */
export const hidesRefusals = true;

/** A web page that fills its parent. In here it is an iframe, whose page talks through `parent.postMessage`. */
export function WebFrame(props: WebFrameProps) {
  const {url, label, messageOrigin, onMessage, onLoad, onLoadEnd, onNavigation, onError, allowsFullScreen, ref} = props;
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
    if (isErrorPage(frame.current)) onError?.();
    // The browser's own error page loads like a page of another origin.
    else if (onError && !frame.current?.contentDocument) void isHostUp(url).then((isUp) => isUp || onError());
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
