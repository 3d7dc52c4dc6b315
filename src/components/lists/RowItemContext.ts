import {createContext} from 'react';

/** The item that a list's row shows, or its key. Rows are reused: what has state forgets it when this changes. */
export const RowItemContext = createContext<unknown>(undefined);
