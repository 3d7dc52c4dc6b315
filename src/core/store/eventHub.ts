import type {LanguageEntry} from '@/core/language/languageList';

/** Nothing: the user has claimed the packet. Otherwise none is left, or it has expired. */
export type RedBagUpdate = {SurplusNumber?: number; IsExpire?: boolean | number};
export type ChatPeer = {AccessCode?: string; Currency?: string};
export type QuickActionType = 'Scan' | 'Code';

/** The home action that opens a link's red packet. Any other number selects that tab, none the games tab. */
export const OPEN_RED_PACKET = 100;
/** The home action of a game that ends: opens the red packet that was announced for then, if one was. */
export const OPEN_ANNOUNCED_PACKET = 101;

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

/** Each packet that is shown has its own listener: while one is being opened, another may take its place. */
const RED_BAG_UPDATE = new WeakMap<object, (update?: RedBagUpdate) => void>();
const CHAT_FROM_MUC = slot<[peer?: ChatPeer]>();
const CONTACTS_REFRESH = slot<[]>();
const QUICK_ACTION = slot<[type: QuickActionType]>();
const LANGUAGE_CHANGE = slot<[language: LanguageEntry]>();
const LANGUAGE_CHANGE1 = slot<[language: LanguageEntry]>();
const HOME_ACTION = slot<[action?: number]>();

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
  /** For `currency`. The store sets it. */
  static readCurrency = () => '';

  /** The signed-in user's main currency. */
  static get currency() {
    return EventHub.readCurrency();
  }

  static addRedBagListeners(packet: object, listener: (update?: RedBagUpdate) => void): void {
    RED_BAG_UPDATE.set(packet, listener);
  }

  static emitRedBagUpdate(packet: object, update?: RedBagUpdate): void {
    RED_BAG_UPDATE.get(packet)?.(update);
  }

  static readonly addChatListeners = CHAT_FROM_MUC.listen;
  static readonly emitChatFromMuc = CHAT_FROM_MUC.emit;

  static readonly addContactsListener = CONTACTS_REFRESH.listen;
  static readonly emitContactsListener = CONTACTS_REFRESH.emit;

  static readonly addHomeListenner = HOME_ACTION.listen;
  static readonly emiteHomeAction = HOME_ACTION.emit;

  // @unused These four.
  static readonly addLanguageListener = LANGUAGE_CHANGE.listen;
  static readonly addLanguageListener1 = LANGUAGE_CHANGE1.listen;

  static emitLanguageListener(language: LanguageEntry): void {
    LANGUAGE_CHANGE.emit(language);
    LANGUAGE_CHANGE1.emit(language);
  }

  static cleanLanguageListener(): void {
    LANGUAGE_CHANGE.clear();
    LANGUAGE_CHANGE1.clear();
  }

  static addQuickActionListener(listener: (type: QuickActionType) => void): () => void {
    forgetParkedAction();
    return QUICK_ACTION.listen(listener);
  }

  static emitQuickActionListener(type: QuickActionType): void {
    if (QUICK_ACTION.isEmpty()) EventHub.cacheActionData = type;
    else QUICK_ACTION.emit(type);
  }

  static clearQuickActionListener(): void {
    QUICK_ACTION.clear();
    forgetParkedAction();
  }
}
