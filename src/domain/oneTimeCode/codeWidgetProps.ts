import {useSyncExternalStore} from 'react';
import type {ThemeKey} from '@/core/look/palettes';
import type {CodeMachine, CodeState} from './codeMachine';

/** The widgets read the machine as they are drawn: its screen is drawn again at each change but a key or a second. */
export type CodeWidgetProps = {code: CodeMachine; theme: ThemeKey};

/** For a widget that follows keys or seconds. It is drawn again when the text or number that it picks has changed. */
export const useCodeState = <Picked>(code: CodeMachine, pick: (state: CodeState) => Picked) =>
  useSyncExternalStore(code.draft.listen, () => pick(code.state));
