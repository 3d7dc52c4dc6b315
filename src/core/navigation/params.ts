import type {PageName} from './pages';
import type {ScreenName, TabName, TabSetName} from './routeKinds';

/**
 * The parameters of each route. A feature adds those of its own routes:
 *
 *     declare module './params' {
 *       interface RouteParams {
 *         aliasChange: {alias: string; callback?: (result: {alias?: string}) => void};
 *       }
 *     }
 *
 * `callback` receives what the screen closes with in `navPop` or `navBack`.
 */
export interface RouteParams {
  splash: NoParams;
  tab: NoParams;
  C_tabs: NoParams;
  C_P_tabs: NoParams;
}

export type NoParams = Record<string, never>;

/** What a screen finds in `this.props.params`. Only a name that has no screen may leave them open. */
export type ParamsOf<Name extends PageName> = Name extends keyof RouteParams
  ? RouteParams[Name]
  : Record<string, unknown>;

/** Does not compile while a route that has a screen declares no parameters. */
export type DeclaredRoutes = Pick<RouteParams, ScreenName | TabName | TabSetName>;

/** What a screen hands to its `callback`. */
export type ResultOf<Name extends PageName> = Name extends keyof RouteParams
  ? RouteParams[Name] extends {callback?: (result: infer Result extends object) => unknown}
    ? Result
    : object
  : object;

/** A last argument that may be left out only where the empty record, which then stands for it, would do. */
type RecordArgument<Fields> = Record<never, never> extends Fields ? [fields?: Fields] : [fields: Fields];

export type ParamsArgument<Name extends PageName> = Name extends keyof RouteParams
  ? RecordArgument<RouteParams[Name]>
  : [declareItsParameters: never];

export type ResultArgument<Name extends PageName> = RecordArgument<ResultOf<Name>>;
