/** `name@domain/resource`. In a room's address the resource is a member's nickname. */
export type ChatAddress = {name: string; domain: string; resource: string; bare: string};

/** The resource is whatever its owner likes, "@" and "/" included, so it is cut off first. */
export function readAddress(address: string): ChatAddress {
  const [bare = '', ...resource] = address.split('/');
  const at = bare.indexOf('@');
  return {name: bare.slice(0, Math.max(at, 0)), domain: bare.slice(at + 1), resource: resource.join('/'), bare};
}

/** Servers write addresses in lower case, whatever the platform calls them. */
export const isSameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** Without a group domain nothing is a room. */
export function isRoom({name, domain}: ChatAddress, groupDomain: string) {
  return name !== '' && groupDomain !== '' && isSameName(domain, groupDomain);
}
