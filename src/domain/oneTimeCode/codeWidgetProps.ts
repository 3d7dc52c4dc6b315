import type {ThemeKey} from '@/core/look/palettes';
import type {CodeMachine} from './codeMachine';

/** The widgets read the machine as they are drawn: its screen is drawn again at each of its changes. */
export type CodeWidgetProps = {code: CodeMachine; theme: ThemeKey};
