import {useSyncExternalStore} from 'react';
import type {ThemeKey} from '@/core/look/palettes';
import type {CodeMachine} from './codeMachine';

/** The widgets read the machine as they are drawn: its screen is drawn again at each change but a key or a second. */
export type CodeWidgetProps = {code: CodeMachine; theme: ThemeKey};

/** For a widget that follows every key and second. */
export const useCodeState = (code: CodeMachine) => useSyncExternalStore(code.draft.listen, () => code.state);
