import type {LanguageEntry} from '../language/languageList';

/** Nothing: the user claimed the packet. Otherwise none is left, or it has expired. */
export type RedBagUpdate = {SurplusNumber?: number; IsExpire?: boolean};
export type ChatPeer = {AccessCode?: string; Currency?: string};
export type QuickActionType = 'Scan' | 'Code';

/** The home action that opens the waiting red packet. Any other number selects that tab, none the games tab. */
export const OPEN_RED_PACKET = 100;

/** Holds at most one listener. */
function slot<Signal extends unknown[]>() {
  let listener: ((...signal: Signal) => void) | undefined;
  return {
    /** Replaces the listener. The result removes this one, and leaves alone one that has taken its place. */
    listen: (next: (...signal: Signal) => void) => {
      listener = next;
      return () => {
        if (listener === next) listener = undefined;
      };
    },
    emit: (...signal: Signal) => listener?.(...signal),
    clear: () => (listener = undefined),
    isEmpty: () => !listener,
  };
}

const redBagUpdate = slot<[update?: RedBagUpdate]>();
const chatFromMuc = slot<[peer?: ChatPeer]>();
const contactsRefresh = slot<[]>();
const quickAction = slot<[type: QuickActionType]>();
const languageChange = slot<[language: LanguageEntry]>();
const languageChange1 = slot<[language: LanguageEntry]>();
const homeAction = slot<[action?: number]>();

function forgetParkedAction() {
  EventHub.cacheActionData = undefined;
  EventHub.canUseCache = false;
}

/** Signals between parts of the app that do not hold each other. A listener runs at once, on the emitter's turn. */
export class EventHub {
  /** A quick action that came while nobody listened. */
  static cacheActionData: QuickActionType | undefined;
  /** Set by the silent login: only then may the games tab carry out the parked action. */
  static canUseCache = false;
  /** The signed-in user's main currency, which decides whether amounts have decimals. */
  static currency = '';

  static readonly addRedBagListeners = redBagUpdate.listen;
  static readonly emitRedBagUpdate = redBagUpdate.emit;

  static readonly addChatListeners = chatFromMuc.listen;
  static readonly emitChatFromMuc = chatFromMuc.emit;

  static readonly addContactsListener = contactsRefresh.listen;
  static readonly emitContactsListener = contactsRefresh.emit;

  static readonly addHomeListenner = homeAction.listen;
  static readonly emiteHomeAction = homeAction.emit;

  static readonly addLanguageListener = languageChange.listen;
  static readonly addLanguageListener1 = languageChange1.listen;

  static emitLanguageListener(language: LanguageEntry): void {
    languageChange.emit(language);
    languageChange1.emit(language);
  }

  static cleanLanguageListener(): void {
    languageChange.clear();
    languageChange1.clear();
  }

  static addQuickActionListener(listener: (type: QuickActionType) => void): () => void {
    forgetParkedAction();
    return quickAction.listen(listener);
  }

  static emitQuickActionListener(type: QuickActionType): void {
    if (quickAction.isEmpty()) EventHub.cacheActionData = type;
    else quickAction.emit(type);
  }

  static clearQuickActionListener(): void {
    quickAction.clear();
    forgetParkedAction();
  }
}
