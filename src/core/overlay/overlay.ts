import type {ReactNode} from 'react';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AfterAction} from '@/core/store/state';
import type {Cover} from '@/platform/views/Plane.types';

/** From the lowest to the highest. Within a level the later lies above the earlier. */
const LEVELS = ['homeButton', 'sheet', 'alert', 'update', 'maintenance', 'error', 'containerAlert', 'notice'] as const;

export type OverlayLevel = (typeof LEVELS)[number];

export type OverlayEntry = Readonly<{
  id: number;
  level: OverlayLevel;
  cover: Cover;
  element: ReactNode;
  /** What is the app's own lies above whichever screen shows. */
  owner: 'app' | 'screen';
  /** Out of sight and reach until its screen shows again, but with all that was typed into it. */
  isWaiting: boolean;
}>;

const USUAL_COVERS: Partial<Record<OverlayLevel, Cover>> = {homeButton: 'none', notice: 'pause'};

let entries: readonly OverlayEntry[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function publish(next: readonly OverlayEntry[]) {
  entries = next;
  listeners.forEach((listener) => listener());
}

/** A pop menu is the one notice that waits for the user. */
const isMenu = ({level, cover}: OverlayEntry) => level === 'notice' && cover === 'shut';

function removeAll(fits: (entry: OverlayEntry) => boolean) {
  if (entries.some(fits)) publish(entries.filter((entry) => !fits(entry)));
}

const remove = (id: number) => removeAll((entry) => entry.id === id);

/** Takes a place whose element can be changed without being mounted anew. */
function open(level: OverlayLevel, element: ReactNode, cover: Cover = USUAL_COVERS[level] ?? 'shut') {
  // It would lie above the new dialog.
  if (cover === 'shut') removeAll(isMenu);
  const id = ++lastId;
  const isAbove = (entry: OverlayEntry) => LEVELS.indexOf(entry.level) > LEVELS.indexOf(level);
  const opened: OverlayEntry = {id, level, cover, element, owner: 'app', isWaiting: false};
  publish([...entries.filter((entry) => !isAbove(entry)), opened, ...entries.filter(isAbove)]);
  return {
    update: (change: Partial<Pick<OverlayEntry, 'element' | 'owner' | 'isWaiting'>>) =>
      publish(entries.map((entry) => (entry.id === id ? {...entry, ...change} : entry))),
    remove: () => remove(id),
  };
}

export type OverlayPlace = ReturnType<typeof open>;

/** Everything that lies above the screens. `OverlayHost` draws it; widgets use `Layer`. */
export const overlay = {
  open,
  remove,

  /** Returns what removes just this element. */
  show: (level: OverlayLevel, element: ReactNode, cover?: Cover) => open(level, element, cover).remove,

  /** A place for one element at a time: showing another removes the one before. */
  slot(level: OverlayLevel) {
    let removeShown: (() => void) | undefined;
    return {
      show: (element: ReactNode, cover?: Cover) => {
        removeShown?.();
        removeShown = overlay.show(level, element, cover);
        return removeShown;
      },
      hide: () => removeShown?.(),
    };
  },

  /** From the lowest to the highest. */
  getEntries: () => entries,

  /** Whether a dialog would hide a screen that opens now. That of another screen would wait for its own. */
  hidesScreens: () => entries.some(({cover, owner}) => cover === 'shut' && owner === 'app'),

  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/** What was shown by code has no owner whose end would remove it. */
export const afterOverlay: AfterAction = (action, before, after) => {
  // A menu belongs to the screen that it opened on, which a notice or a link may take away.
  if (after.nav !== before.nav) removeAll(isMenu);
  // A message of the last user must not stay on the sign-in screen.
  if (action.type === ACTION_TYPES.APP_NEED_AUTH) removeAll(({level}) => level === 'alert');
};
