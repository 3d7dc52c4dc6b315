import initSqlJs from 'sql.js';
import type {OpenSqlite, SetSqliteAside} from '../sqlite.types';
import {sqlJs} from '../sqlJs';

/** Every opening gives a new database in memory. */
export const openSqlite: OpenSqlite = jest.fn(async () => sqlJs(new (await initSqlJs()).Database()));

export const setSqliteAside: SetSqliteAside = jest.fn(async () => {});
