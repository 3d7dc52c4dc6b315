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
