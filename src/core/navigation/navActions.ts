import type {ActionOf, NoFields} from '@/core/store/actions';
import type {Target} from './navState';
import type {PageName} from './pages';
import type {ParamsArgument} from './params';
import type {TabName} from './routeKinds';

declare module '@/core/store/actions' {
  interface ActionShapes {
    'Navigation/PUSH': Target;
    'Navigation/NAVIGATE': Target;
    'Navigation/REPLACE': Target;
    'Navigation/RESET': Target;
    'Navigation/POP': NoFields;
    'Navigation/POP_TO_TOP': {fromModal: boolean};
    'Navigation/JUMP_TO': {tab: TabName};
    'Navigation/BACK': {key?: string};
    'Navigation/CLOSE': {keys: readonly string[]};
    'Navigation/Home': NoFields;
    'Navigation/SET_PARAMS': {key: string; params: object};
    /** @unused Closes the two topmost screens of the root. */
    BackTwoScreen: NoFields;
    APP_NEED_AUTH: {payload: Target};
  }
}

// For code outside screens. Unlike the operations of `BaseScreen`, none of these is filtered or calls a `callback`.

/** Opens the route, even when one of its name is open already. */
export const pushRoute = <Name extends PageName>(
  routeName: Name,
  ...[params]: ParamsArgument<Name>
): ActionOf<'Navigation/PUSH'> => ({type: 'Navigation/PUSH', routeName, params});

/** Goes back to the route or the tab of this name, and opens the route when there is neither. */
export const navigateTo = <Name extends PageName>(
  routeName: Name,
  ...[params]: ParamsArgument<Name>
): ActionOf<'Navigation/NAVIGATE'> => ({type: 'Navigation/NAVIGATE', routeName, params});

export const replaceRoute = <Name extends PageName>(
  routeName: Name,
  ...[params]: ParamsArgument<Name>
): ActionOf<'Navigation/REPLACE'> => ({type: 'Navigation/REPLACE', routeName, params});

/** Closes everything and opens the route afresh. */
export const resetTo = <Name extends PageName>(
  routeName: Name,
  ...[params]: ParamsArgument<Name>
): ActionOf<'Navigation/RESET'> => ({type: 'Navigation/RESET', routeName, params});

/** Closes the top screen, whatever it is. */
export const popRoute = (): ActionOf<'Navigation/POP'> => ({type: 'Navigation/POP'});

/** Goes back to the first screen of the main stack. For a modal the first of its stack is the main stack as a whole. */
export const popToTop = (fromModal = false): ActionOf<'Navigation/POP_TO_TOP'> => ({
  type: 'Navigation/POP_TO_TOP',
  fromModal,
});

/** Turns to another tab and leaves the screens above the tab set open. */
export const jumpToTab = (tab: TabName): ActionOf<'Navigation/JUMP_TO'> => ({type: 'Navigation/JUMP_TO', tab});

/** Goes back one screen, or to the lowest one of this name. The end of a real-name verification leads to the tab set. */
export const goBack = (key?: PageName): ActionOf<'Navigation/BACK'> => ({type: 'Navigation/BACK', key});

/** Closes the cards that have these keys, wherever they lie. What covers them stays. */
export const closeCards = (keys: readonly string[]): ActionOf<'Navigation/CLOSE'> => ({type: 'Navigation/CLOSE', keys});

/** Goes back to the games tab of the cash tab set. */
export const goHome = (): ActionOf<'Navigation/Home'> => ({type: 'Navigation/Home'});
