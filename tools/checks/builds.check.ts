/*
 * Exports the web script for two brands in turn under the same name, so that anything kept from
 * the first build would show in the second.
 */
import assert from 'node:assert/strict';
import {test} from 'node:test';
import {exportScript} from './exportScript';

test('a brand built after another holds nothing of the first, and nothing of the gallery', async () => {
  const first = await exportScript('web', 'brand', {BRAND: 'hvxth', CIPHER_IV: 'iv-of-the-first!'});
  const second = await exportScript('web', 'brand', {BRAND: 'dormek'});
  // The record may stand in the script as JSON inside a string, so escaped quotes are made plain
  // before the search.
  const brandOf = (script: string) => /"appRecord":\{"name":"(\w+)"/.exec(script.replaceAll('\\"', '"'))?.[1];

  assert.deepEqual([brandOf(first), brandOf(second)], ['hvxth', 'dormek']);
  assert.ok(first.includes('iv-of-the-first!') && !second.includes('iv-of-the-first!'));
  assert.ok(!second.includes('Specimen'));
});
