import {createContext} from 'react';

/** Takes away the letters that lie over the right edge of a list's rows, until the function that it returns is called. */
export const HideLettersContext = createContext<(() => () => void) | undefined>(undefined);
