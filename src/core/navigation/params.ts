import type {PageName} from './pages';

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
}

export type NoParams = Record<string, never>;

/** What a screen finds in `this.props.params`. */
export type ParamsOf<Name extends PageName> = Name extends keyof RouteParams
  ? RouteParams[Name]
  : Record<string, unknown>;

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
  : [fields?: object];

export type ResultArgument<Name extends PageName> = RecordArgument<ResultOf<Name>>;
