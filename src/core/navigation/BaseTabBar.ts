import {BaseScreen} from './BaseScreen';
import {jumpToTab} from './navActions';
import type {TabName, TabSetName} from './routeKinds';

/**
 * A tab bar is mounted once for a tab set and lives as long as that, also while other screens cover it.
 * `this.props.route` is the tab set: its `routeName`, the tabs as `routes`, and the `index` of the one that shows.
 * It is drawn after the tabs, without a box of its own: positioned absolutely, it lies over their lower edge.
 */
export abstract class BaseTabBar<StoreProps extends object = object, State extends object = object> extends BaseScreen<
  TabSetName,
  StoreProps,
  State
> {
  /** Unlike `navJump`, leaves open whatever lies above the tab set. */
  jumpTo(tab: TabName) {
    this.props.dispatch(jumpToTab(tab));
  }
}
