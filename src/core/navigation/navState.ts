import type {PageName} from './pages';

export type NavRoute = {
  /** Tells two routes of one name apart, and is never given twice. */
  key: string;
  routeName: PageName;
  params?: object;
  /** A tab set has its tabs here, and the contacts tab its pages. */
  routes?: NavRoute[];
  index?: number;
};

export type MainRoute = {key: 'main'; routeName: 'main'; index: number; routes: NavRoute[]};

/** The root stack. Parameters hold passwords and callbacks: this state is never stored, logged or reported. */
export type NavState = {index: number; routes: [main: MainRoute, ...modals: NavRoute[]]; nextKey: number};

/** Where a step leads. */
export type Target = Pick<NavRoute, 'routeName' | 'params'>;
