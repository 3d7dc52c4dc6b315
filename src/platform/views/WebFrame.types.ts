import type {Ref} from 'react';

export type WebFrameHandle = {
  /** Reaches the page only if that is of `messageOrigin` when the message arrives. */
  postMessage: (data: string) => void;
  goBack: () => void;
};

export type WebFrameProps = {
  /** An http or https address. Check one that comes from outside: other schemes would run with the app's rights. */
  url: string;
  /** The frame's name for screen readers. */
  label: string;
  /**
   * The one origin, such as "https://pages.example", with which messages are exchanged. A link or a redirect can put
   * any page into the frame, so it is checked for every message in both directions. Without it there are no messages.
   */
  messageOrigin?: string;
  onMessage?: (data: string) => void;
  /** A load has succeeded. The browser cannot tell, and reports every one. */
  onLoad?: () => void;
  /** A load is over, however it went. */
  onLoadEnd?: () => void;
  /** Every step within the frame. In the browser the history of another origin's page is hidden: it has none. */
  onNavigation?: (canGoBack: boolean) => void;
  /** The system has ended the page's renderer. The frame is of no use from then on. */
  onCrash?: () => void;
  hasCache?: boolean;
  allowsFullScreen?: boolean;
  ref?: Ref<WebFrameHandle>;
};
