import type {Names} from './nativeNames';

/** Stands in for native code that nobody describes: every property and every call gives another such thing. */
export function anything(): object {
  const known: Record<PropertyKey, unknown> = {
    [Symbol.toPrimitive]: () => 0,
    [Symbol.iterator]: () => [].values(),
    length: 0,
    // Awaiting it goes on at once, as after a native call that succeeded.
    then: undefined,
    catch: () => Promise.resolve(),
  };
  return new Proxy(function () {}, {
    get: (target, name): unknown =>
      name in known ? known[name] : name === 'prototype' ? target.prototype : anything(),
    apply: anything,
    construct: anything,
    has: () => false,
  });
}

/** These members, and `anything` for all others. */
export const orAnything = (members: object): object =>
  new Proxy(members, {get: (target, name): unknown => (name in target ? Reflect.get(target, name) : anything())});

function classOf(names: Names) {
  class Pretended {}
  for (const owner of [Pretended, Pretended.prototype])
    for (const name of names.keys()) Object.defineProperty(owner, name, {value: anything(), writable: true});
  return Pretended;
}

/** Native modules with these names and no others, and the same holds for their members. `described` says what some do. */
export const nativeModules = (names: Names, described: Record<string, object>): Record<string, object> =>
  Object.fromEntries(
    [...names].map(([module, members]) => {
      const known = [...members].map(([name, own]) => [name, own.size ? classOf(own) : anything()]);
      return [module, {...Object.fromEntries(known), ...described[module]}];
    }),
  );
