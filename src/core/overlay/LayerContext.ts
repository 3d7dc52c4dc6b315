import {createContext} from 'react';
import type {Cover} from '@/platform/views/Plane.types';

/** Inside an overlay, what lies on it; null on the screens. */
export const LayerContext = createContext<Cover | null>(null);

/** Inside a screen, whether another one lies on it. Absent for what belongs to none, and lies above them all. */
export const CoveredContext = createContext<boolean | undefined>(undefined);
