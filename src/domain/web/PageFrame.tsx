import {useEffect, useRef, useState} from 'react';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {giveUpAfter} from '@/core/basics/patience';
import type {ThemeKey} from '@/core/look/palettes';
import {isWebAddress} from '@/core/network/addresses';
import type {TransportFailure} from '@/core/network/resultCodes';
import {resultText} from '@/i18n';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';
import {tellOfMissingApp} from './missingApp';

type PageFrameProps = Omit<WebFrameProps, 'onLoad' | 'onError' | 'onAppMissing'> & {
  theme: ThemeKey;
  /** Milliseconds after which a page that has not come is called late. It may still come. */
  longestWait: number;
  onFailure?: () => void;
};

/** A web page, and above it a notice for as long as that cannot be had. */
export function PageFrame({theme, longestWait, onFailure, onLoadEnd, onCrash, ...frame}: PageFrameProps) {
  const isPage = isWebAddress(frame.url);
  const [outcome, setOutcome] = useState<TransportFailure | 'shown'>();
  // The error page that a server answers with loads like any other, right after its failure was told.
  const isErrorPage = useRef(false);

  useEffect(() => giveUpAfter(longestWait, () => setOutcome((known) => known ?? 'HttpTimeOut')), [longestWait]);

  function fail() {
    isErrorPage.current = true;
    setOutcome('HttpConnectError');
    onFailure?.();
  }

  function endLoad() {
    isErrorPage.current = false;
    onLoadEnd?.();
  }

  const trouble = isPage ? outcome !== 'shown' && outcome : 'HttpConnectError';
  return (
    <>
      {trouble && <NoticeBar theme={theme} type="error" detail={resultText(trouble)} />}
      {isPage && (
        <WebFrame
          {...frame}
          onLoad={() => isErrorPage.current || setOutcome('shown')}
          onLoadEnd={endLoad}
          onError={fail}
          onCrash={onCrash ?? fail}
          onAppMissing={tellOfMissingApp}
        />
      )}
    </>
  );
}
