import type {ComponentType} from 'react';
import {containerHoc} from './containerHoc';
import type {NavRoute} from './navState';
import type {RouteEntry, ScreenClass} from './routeTable';

type Wrapper = ComponentType<{route: NavRoute}>;

const wrappers = new WeakMap<RouteEntry, Wrapper>();

/** A class is wrapped when it first opens, and only once, so that its screens stay mounted. */
export function drawRoute(entry: RouteEntry, route: NavRoute, wrap: (screen: ScreenClass) => Wrapper = containerHoc) {
  const Wrapper = wrappers.get(entry) ?? wrap(entry.screen());
  wrappers.set(entry, Wrapper);
  return <Wrapper route={route} />;
}
