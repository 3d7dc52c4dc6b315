import type {World} from '../../../simulator/world';
import type {ParamsOf} from '../../../src/core/navigation/params';
import type {ScreenName} from '../../../src/core/navigation/routeKinds';
import type {AppAction} from '../../../src/core/store/actions';
import type {RootState} from '../../../src/core/store/state';

/** The phone's user is `ACCOUNTS.creditMember` for the routes that begin with "C_", else `ACCOUNTS.player`. */
export type Stage = {
  world: World;
  origin: string;
  store: {dispatch(action: AppAction): unknown; getState(): Pick<RootState, 'user'>};
};

/** The parameters that a route opens with, or a function that first prepares what the screen needs. */
export type Sample<Name extends ScreenName> =
  ParamsOf<Name> | ((stage: Stage) => ParamsOf<Name> | Promise<ParamsOf<Name>>);

export type Samples = {[Name in ScreenName]?: Sample<Name>};

/** Any other route may do without a sample. */
export type NeedsSample = {
  [Name in ScreenName]: Record<never, never> extends ParamsOf<Name> ? never : Name;
}[ScreenName];
