import type {ReactNode} from 'react';
import type {Cover} from '../../platform/Plane.types';

/** From the lowest to the highest. Within a level the later lies above the earlier. */
const LEVELS = ['homeButton', 'sheet', 'alert', 'update', 'maintenance', 'error', 'containerAlert', 'notice'] as const;

export type OverlayLevel = (typeof LEVELS)[number];

export type OverlayEntry = Readonly<{id: number; level: OverlayLevel; cover: Cover; element: ReactNode}>;

const USUAL_COVERS: Partial<Record<OverlayLevel, Cover>> = {homeButton: 'none', notice: 'pause'};

let entries: readonly OverlayEntry[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function publish(next: readonly OverlayEntry[]) {
  entries = next;
  listeners.forEach((listener) => listener());
}

/** Takes a place whose element can be changed without being mounted anew. */
function open(level: OverlayLevel, element: ReactNode, cover: Cover = USUAL_COVERS[level] ?? 'shut') {
  const id = ++lastId;
  const isAbove = (entry: OverlayEntry) => LEVELS.indexOf(entry.level) > LEVELS.indexOf(level);
  publish([...entries.filter((entry) => !isAbove(entry)), {id, level, cover, element}, ...entries.filter(isAbove)]);
  return {
    update: (next: ReactNode) => publish(entries.map((entry) => (entry.id === id ? {...entry, element: next} : entry))),
    remove: () => {
      if (entries.some((entry) => entry.id === id)) publish(entries.filter((entry) => entry.id !== id));
    },
  };
}

export type OverlayPlace = ReturnType<typeof open>;

/** Everything that lies above the screens. `OverlayHost` draws it; widgets use `Layer`. */
export const overlay = {
  open,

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

  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
