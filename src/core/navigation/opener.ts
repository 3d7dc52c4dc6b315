import type {AppDispatch} from '@/core/store/state';
import type {BaseScreen} from './BaseScreen';

/** What it takes to read a record from the server and open a screen with it. Every `BaseScreen` will do. */
export type Opener = Pick<BaseScreen, 'navPush' | 'isOnTop'> & {props: {dispatch: AppDispatch}};
