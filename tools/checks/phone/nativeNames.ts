// What the native half of the installed packages has on Android, read from their own sources. A call that the script half
// makes in vain, or a package that came without its other half, so fails here and not first on a phone.
import {existsSync, readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';

/** The members of a native module by name. A class among them has members of its own. */
export type Names = Map<string, Names>;
type Source = {file: string; text: string};

function sourcesIn(folder: string, names: RegExp): Source[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, {recursive: true, encoding: 'utf8'})
    .filter((file) => names.test(file))
    .map((file) => ({file: path.parse(file).name, text: readFileSync(path.join(folder, file), 'utf8')}));
}

const found = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, name = '']) => name);
const flat = (names: string[]): Names => new Map(names.map((name) => [name, new Map<string, Names>()]));

const EXPO_MEMBER =
  /^\s*(Name|Class|View|Constants?|Property|(?:Static)?(?:Async)?Function)(?:<[\w<>?, ]*>)?\(\s*("?)(\w+)|[{}]/gm;

/** What Expo gives to each of its modules and their classes. */
const INHERITED = [
  'addListener',
  'removeListener',
  'removeAllListeners',
  'emit',
  'listenerCount',
  'release',
  'ViewPrototypes',
];

/** Reads `Name("X")`, `Function("y")`, `Class(Z::class) {…}` and the like. */
function expoModule({text}: Source): [string, Names][] {
  const module = flat(INHERITED);
  const scopes = [module];
  let moduleName = '';
  let inner: Names | undefined;
  for (const [token, kind, quote, name = ''] of text.matchAll(EXPO_MEMBER)) {
    const scope = scopes.at(-1) ?? module;
    if (token === '{') scopes.push(inner ?? scope);
    else if (token === '}') scopes.pop();
    else if (kind === 'Name')
      moduleName = quote ? name : (found(text, new RegExp(`val ${name} = "(\\w+)"`, 'g'))[0] ?? '');
    else scope.set(name, flat(kind === 'Class' ? INHERITED : []));
    inner = kind === 'Class' || kind === 'View' ? scope.get(name) : undefined;
  }
  return moduleName ? [[moduleName, module]] : [];
}

/** `@JS suspend fun x`, `@JS @Constant val y` and the like. */
const MARKED_MEMBER = /@JS\s+(?:@[\w:]+(?:\([^)]*\))?\s+|\w+\s+)*?(?:fun|va[lr]) (\w+)/g;
const markedMembers = (text: string) => flat([...INHERITED, ...found(text, MARKED_MEMBER)]);

/** Reads a module of Expo's newer kind: `@ExpoModule("X")`, with what it and its classes mark for the script. */
function markedModule({text}: Source): [string, Names][] {
  const [, given = ''] = /@ExpoModule\(([^)]*)\)/.exec(text) ?? [];
  const members = markedMembers(text);
  for (const name of found(given, /(\w+)::class/g))
    members.set(name, markedMembers(native.find(({file}) => file === name)?.text ?? ''));
  return found(given, /"(\w+)"/g).map((name) => [name, members]);
}

/** Reads the interface from which a native half is generated. */
function specifiedModule({text}: Source): [string, Names][] {
  const [, body = ''] = /interface Spec extends TurboModule \{(.*?)^\}/ms.exec(text) ?? [];
  const members = flat(found(body, /^ {2}\+?(?:readonly )?(\w+)\??[:(]/gm));
  return found(text, /TurboModuleRegistry\s*\.get\w*<Spec>\(\s*['"](\w+)/g).map((name) => [name, members]);
}

/** Reads a module in the old style, with `getName` and annotated methods. */
function annotatedModule({text}: Source): [string, Names][] {
  const members = flat(found(text, /(?:@ReactMethod\s+public void |constants\.put\(")(\w+)/g));
  return found(text, /String getName\(\) \{\s*return "(\w+)"/g).map((name) => [name, members]);
}

const [own, ...others] = ['react-native', ...readdirSync('node_modules')]
  .flatMap((name) =>
    name.startsWith('@') ? readdirSync(`node_modules/${name}`).map((part) => `${name}/${part}`) : name,
  )
  .map((name) => `node_modules/${name}`);

const packages = [...others, 'modules/this-app'].filter((folder) => existsSync(`${folder}/android/src`));
const native = packages.flatMap((folder) => sourcesIn(`${folder}/android/src`, /\.(kt|java)$/));
const implementations = [
  ...native,
  ...sourcesIn(`${own}/ReactAndroid/src/main/java`, /Module\.kt$|Manager\.kt$/),
  ...sourcesIn(`${own}/ReactCommon/react/nativemodule`, /\.(h|cpp)$/),
].flatMap(({text}) => found(text, /\b(Native\w+?)(?:Cxx)?Spec\b/g));
const specifications = [`${own}/src/private`, ...packages.map((folder) => `${folder}/src`)]
  .flatMap((folder) => sourcesIn(folder, /(^|\/)Native\w+\.[jt]s$/))
  // Many exist on iOS only.
  .filter(({file}) => implementations.includes(file));

export const EXPO_MODULES: Names = new Map([...native.flatMap(expoModule), ...native.flatMap(markedModule)]);
export const REACT_NATIVE_MODULES: Names = new Map([
  ...native.flatMap(annotatedModule),
  ...specifications.flatMap(specifiedModule),
]);
