// The push plugin asks for `expo/config-plugins.js`, and Expo 58 knows that only as `expo/config-plugins`. Goes once the
// plugin asks for it by that name.
import Module from 'node:module';

type Resolver = {_resolveFilename: (name: string, ...rest: unknown[]) => string};

const resolver = Module as unknown as Resolver;
const resolve = resolver._resolveFilename;
resolver._resolveFilename = (name, ...rest) =>
  resolve(name === 'expo/config-plugins.js' ? 'expo/config-plugins' : name, ...rest);
