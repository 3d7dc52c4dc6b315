import {createContext} from 'react';

/** Inside a page, whether the home button floats above its end. */
export const EndRoomContext = createContext(false);
