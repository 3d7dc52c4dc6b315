import type {Ref} from 'react';

export type WebFrameHandle = {
  /** Reaches the page only if that is of `messageOrigin` when the message arrives. */
  postMessage: (data: string) => void;
  goBack: () => void;
  /** Moves the page's own history back by so many entries. By none, that loads the page again. */
  goBackBy: (entries: number) => void;
};

export type WebFrameProps = {
  /** An http or https address. Check one that comes from outside: other schemes would run with the app's rights. */
  url: string;
  /** The frame's name for screen readers. */
  label: string;
  /**
   * The one origin, such as "https://pages.example", with which messages are exchanged. A link or a redirect can put
   * any page into the frame, so it is checked for every message in both directions. Without it there are no messages.
   * `ANY_ORIGIN` is for a frame that is told no secret.
   */
  messageOrigin?: string;
  onMessage?: (data: string, canGoBack: boolean) => void;
  /** A load has succeeded. The browser cannot tell, and reports every one. */
  onLoad?: () => void;
  /** A load is over, however it went. */
  onLoadEnd?: () => void;
  /** Every step within the frame. In the browser the history of another origin's page is hidden: it has none. */
  onNavigation?: (canGoBack: boolean, address: string) => void;
  /**
   * The page could not be had: on phones the frame then stays empty, unless the server has sent an error page, which
   * goes on to load. Of another origin the browser can only tell, after the load, that its host is out of reach.
   */
  onError?: () => void;
  /** Whether the frame may go to an address. The browser cannot ask. */
  mayLoad?: (address: string) => boolean;
  /**
   * Lets links such as "bank://pay" open other apps, and is told when none has opened. Without it they do nothing. The
   * browser opens them by itself, and cannot tell.
   */
  onAppMissing?: () => void;
  /** Runs in every page that has loaded. The browser cannot do that. */
  script?: string;
  /** Sound and video start by themselves, inside the page. */
  playsMedia?: boolean;
  /** The system has ended the page's renderer. The frame is of no use from then on. */
  onCrash?: () => void;
  hasCache?: boolean;
  allowsFullScreen?: boolean;
  ref?: Ref<WebFrameHandle>;
};
