import type {PageName} from './pages';
import type {ContactsPage, ScreenName, TabName, TabSetName} from './routeKinds';

/**
 * The parameters of each route. A feature adds those of its own routes:
 *
 *     declare module './params' {
 *       interface RouteParams {
 *         aliasChange: {alias: string; callback?: (result: {alias?: string}) => void};
 *       }
 *     }
 *
 * `callback` receives what the screen closes with in `navPop` or `navBack`. A route that is not listed has none.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- each feature adds its own
export interface RouteParams {}

export type NoParams = Record<string, never>;

type Drawn = ScreenName | TabName | TabSetName | ContactsPage;

/** What a screen finds in `this.props.params`. */
export type ParamsOf<Name extends PageName> = Name extends keyof RouteParams ? RouteParams[Name] : NoParams;

/** What a screen hands to its `callback`. */
export type ResultOf<Name extends PageName> = Name extends keyof RouteParams
  ? RouteParams[Name] extends {callback?: (result: infer Result extends object) => unknown}
    ? Result
    : object
  : object;

/** A last argument that may be left out only where the empty record, which then stands for it, would do. */
type RecordArgument<Fields> = Record<never, never> extends Fields ? [fields?: Fields] : [fields: Fields];

export type ParamsArgument<Name extends PageName> = Name extends Drawn | keyof RouteParams
  ? RecordArgument<ParamsOf<Name>>
  : [hasNoScreen: never];

export type ResultArgument<Name extends PageName> = RecordArgument<ResultOf<Name>>;
