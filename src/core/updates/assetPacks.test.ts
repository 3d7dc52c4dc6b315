import {strToU8, zipSync} from 'fflate';
import {AppStorage} from '@/core/storage/appStorage';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {keyValue} from '@/platform/storage/keyValue';
import {clearPictureCache} from '@/platform/storage/pictureCache';
import {AssetManager, type AssetPack} from './assetPacks';

const pack = (name: string) => ({ResourceType: name, HashValue: `${name}-2`, Url: `https://packs.test/${name}.zip`});
const zipOf = (...names: string[]) => zipSync(Object.fromEntries(names.map((name) => [name, strToU8(name)])));
const textAt = async (path: string) => Buffer.from(await files.read(path)).toString();

/** Answers the downloads in turn; a null is a missing file. */
function serve(...bodies: (Uint8Array | null)[]) {
  return jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    const body = bodies.shift();
    return body ? new Response(Buffer.from(body)) : new Response(null, {status: 404});
  });
}

beforeEach(() => jest.mocked(reportError).mockClear());
afterEach(() => jest.restoreAllMocks());

test('packs are unpacked whole into their folders, and their versions join the recorded ones', async () => {
  const names = Array.from({length: 120}, (_, i) => `games/icons/${i}@2x.png`);
  const packs = [{...pack('games'), Url: 'https://packs.test/a.zip/Halvex3.zip?from=/b.zip'}, pack('bank.v2')];
  await AppStorage.setAssetsVersion({brand: 'brand-1', 'bank.v2': 'bank.v2-1'});
  serve(zipOf('games/', ...names), zipOf('bank/a.png'));
  expect([await AssetManager.getAssets(packs), await AssetManager.unzipAssets(packs)]).toEqual([true, true]);
  expect(await Promise.all(names.map((name) => textAt(`Halvex3/${name}`)))).toEqual(names);
  expect([await files.list('bank.v2/bank'), await files.exists('bank.v2.zip')]).toEqual([['a.png'], false]);
  expect(await AppStorage.getAssetsVersion()).toEqual({brand: 'brand-1', games: 'games-2', 'bank.v2': 'bank.v2-2'});
});

test('cached pictures are dropped once the new files lie in their place', async () => {
  await files.write('logo/a.png', strToU8('old'));
  const seen: string[] = [];
  jest.mocked(clearPictureCache).mockImplementationOnce(async () => void seen.push(await textAt('logo/a.png')));
  serve(zipOf('a.png'));
  await AssetManager.getAssets([pack('logo')]);
  await AssetManager.unzipAssets([pack('logo')]);
  expect(seen).toEqual(['a.png']);
});

test('progress is the fraction of all packs, also when a length is unknown', async () => {
  jest
    .spyOn(files, 'download')
    .mockImplementationOnce(async (_url, _path, report) => [1, 3].forEach((received) => report?.(received, 6)))
    .mockImplementationOnce(async (_url, _path, report) => report?.(99, -1));
  const fractions: number[] = [];
  await AssetManager.getAssets([pack('a'), pack('b')], (fraction) => fractions.push(fraction));
  expect(fractions).toEqual([0.0833, 0.25, 0.5, 1]);
});

test('a failed download ends the run', async () => {
  const fetched = serve(zipOf('a/1'), null, zipOf('c/1'));
  expect(await AssetManager.getAssets(['a', 'b', 'c'].map(pack))).toBe(false);
  expect([fetched.mock.calls.length, await AppStorage.getAssetsVersion()]).toEqual([2, null]);
});

test.each<Partial<AssetPack>>([
  {Url: null},
  {HashValue: ''},
  {Url: 'https://packs.test/a.tar'},
  {Url: 'https://packs.test/a.zip/'},
  {Url: 'https://packs.test/.zip'},
  {Url: 'https://packs.test/...zip'},
  {Url: 'https://packs.test/..%2Fa.zip'},
  {Url: 'https://packs.test/get?file=/a.zip'},
])('a pack with %j is not downloaded, but reported', async (fields) => {
  const fetched = serve(zipOf('a/1'));
  expect(await AssetManager.getAssets([{...pack('a'), ...fields}])).toBe(false);
  expect([fetched, reportError].map((step) => jest.mocked(step).mock.calls.length)).toEqual([0, 1]);
});

test.each([
  ['is no zip', strToU8('<html>Please sign in to use this network</html>')],
  ['is cut short', zipOf('b/1', 'b/2').subarray(0, 60)],
  ['climbs out of its folder', zipOf('b/1', '../a/a/1')],
  ['climbs out with backslashes', zipOf('b/1', '..\\a\\a\\1')],
  ['names an absolute path', zipOf('b/1', '/a/a/1')],
])('a pack that %s writes nothing, ends the run and is reported', async (_, bytes) => {
  const packs = ['a', 'b', 'c'].map(pack);
  serve(zipOf('a/1'), bytes, zipOf('c/1'));
  expect([await AssetManager.getAssets(packs), await AssetManager.unzipAssets(packs)]).toEqual([true, false]);
  expect([await textAt('a/a/1'), await files.list('b'), await files.list('c')]).toEqual(['a/1', [], []]);
  expect(await AppStorage.getAssetsVersion()).toEqual({a: 'a-2'});
  expect(reportError).toHaveBeenCalledTimes(1);
});

test('a pack whose version cannot be noted is installed all the same', async () => {
  await files.write('a.zip', zipOf('a/1'));
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'));
  expect([await AssetManager.unzipAssets([pack('a')]), await textAt('a/a/1')]).toEqual([true, 'a/1']);
});

test('a pack whose files cannot be written is not recorded', async () => {
  await files.write('a.zip', zipOf('a/1'));
  jest.spyOn(files, 'writeAll').mockRejectedValue(new Error('disk full'));
  expect([await AssetManager.unzipAssets([pack('a')]), await AppStorage.getAssetsVersion()]).toEqual([false, null]);
});
