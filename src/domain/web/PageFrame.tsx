import {useEffect, useReducer, useRef, useState} from 'react';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {giveUpAfter} from '@/core/basics/patience';
import type {ThemeKey} from '@/core/look/palettes';
import {isWebAddress} from '@/core/network/addresses';
import type {TransportFailure} from '@/core/network/resultCodes';
import {Toast} from '@/core/overlay/Toast';
import {ownText, resultText} from '@/i18n';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';

type PageFrameProps = Omit<WebFrameProps, 'onLoad' | 'onError' | 'onCrash' | 'onAppMissing'> & {
  theme: ThemeKey;
  /** Milliseconds after which a page that has not come is called late. It may still come. */
  longestWait: number;
  onFailure?: () => void;
  /** The page has ended, and begins anew. */
  onCrash?: () => void;
};

/** What a page says that has noticed it by itself. */
const CRASHED = 'onRenderProcessGone';

/** A web page, and above it a notice for as long as that cannot be had. */
export function PageFrame(props: PageFrameProps) {
  const {theme, longestWait, onFailure, onLoadEnd, onMessage, onCrash, ...frame} = props;
  const isPage = isWebAddress(frame.url);
  const [outcome, setOutcome] = useState<TransportFailure | 'shown'>();
  // The error page that a server answers with loads like any other, right after its failure was told.
  const isErrorPage = useRef(false);
  const [restarts, restart] = useReducer((count: number) => count + 1, 0);

  useEffect(
    () => giveUpAfter(longestWait, () => setOutcome((known) => known ?? 'HttpTimeOut')),
    [longestWait, restarts],
  );

  function fail() {
    isErrorPage.current = true;
    setOutcome('HttpConnectError');
    onFailure?.();
  }

  function endLoad() {
    isErrorPage.current = false;
    onLoadEnd?.();
  }

  /** A phone short of memory ends a page while its user is in another app, such as his bank's, and leaves it blank. */
  function startOver() {
    setOutcome(undefined);
    onCrash?.();
    restart();
  }

  const trouble = isPage ? outcome !== 'shown' && outcome : 'HttpConnectError';
  return (
    <>
      {trouble && <NoticeBar theme={theme} type="error" detail={resultText(trouble)} />}
      {isPage && (
        <WebFrame
          key={restarts}
          {...frame}
          onLoad={() => isErrorPage.current || setOutcome('shown')}
          onLoadEnd={endLoad}
          onError={fail}
          onMessage={(data, canGoBack) => (data === CRASHED ? startOver() : onMessage?.(data, canGoBack))}
          onCrash={startOver}
          onAppMissing={() => Toast.showError({title: ownText('noApp')})}
        />
      )}
    </>
  );
}
