import {createContext} from 'react';

/** The item that a list's row shows. Rows are reused for other items: what has state forgets it when this changes. */
export const RowItemContext = createContext<unknown>(undefined);
