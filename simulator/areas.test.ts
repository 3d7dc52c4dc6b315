/*
 * Compares the paths whose `API_` names occur in the app's sources with those in the areas'
 * tables. Sources are read as text from "src", relative to the working directory.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {API_PATHS} from '../src/core/network/apiPaths';
import {AREAS} from './areas';

/** The tables name every path, and no user reaches the screens that have no route. */
const NOT_CALLERS = /apiPaths\.ts|pathGroups\.ts|unrouted/;

test('every path that the app calls is answered, and no other', () => {
  const sources = readdirSync('src', {recursive: true, encoding: 'utf8'})
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|ForTests/.test(file) && !NOT_CALLERS.test(file))
    .map((file) => readFileSync(`src/${file}`, 'utf8'));
  // A name counts wherever it stands, even in a comment, except after `ACTION_TYPES.`, where it is
  // no path.
  const names = new Set(sources.join().match(/(?<!ACTION_TYPES\.)\bAPI_\w+/g));
  const called = Object.entries(API_PATHS).flatMap(([name, path]) => (names.has(name) ? [path] : []));
  const answered = AREAS.flatMap(({api = {}}) => Object.values(api).flatMap((paths) => Object.keys(paths)));
  expect([...new Set(answered)].sort()).toEqual([...new Set(called)].sort());
});
