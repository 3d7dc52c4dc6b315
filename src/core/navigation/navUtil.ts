import type {MainRoute, NavRoute, NavState} from './navState';
import type {PageName} from './pages';

export const mainStack = (nav: NavState) => nav.routes[0].routes;

export const openModals = ({routes: [, ...modals]}: NavState) => modals;

/** Whether such a route is in the main stack or among the modals. */
export const isOpen = (nav: NavState, fits: (route: NavRoute) => boolean) =>
  mainStack(nav).some(fits) || openModals(nav).some(fits);

/** A game lies above the main stack, and hides whatever opens in there. */
export const isInGame = (nav: NavState) => openModals(nav).some(({routeName}) => routeName === 'game');

/** Whether anything lies above the first screen. */
export const canGoBack = (nav: NavState) => nav.routes.length > 1 || mainStack(nav).length > 1;

/** The routes that show, from the outside in: a screen, or a tab set, its tab and the page of that. */
export function currentPath(node: NavState | MainRoute | NavRoute): NavRoute[] {
  const route = node.routes?.[node.index ?? 0];
  if (!route) return [];
  return route.routeName === 'main' ? currentPath(route) : [route, ...currentPath(route)];
}

export const NavUtil = {
  /** The name of the innermost route that shows. */
  getCurrentNav: (node: NavState | NavRoute): PageName =>
    currentPath(node).at(-1)?.routeName ?? ('routeName' in node ? node.routeName : 'splash'),
};
