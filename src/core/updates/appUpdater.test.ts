import {openAppPackage} from '@/platform/device/appPackage';
import {device} from '@/platform/device/device';
import {links} from '@/platform/device/links';
import {reportError} from '@/platform/services/crashReports';
import {hotUpdate} from '@/platform/services/hotUpdate';
import {files} from '@/platform/storage/files';
import type {Progress} from '@/platform/storage/files.types';
import {AppUpdater} from './appUpdater';
import {advancePercent} from './updateState';

const download = jest.spyOn(files, 'download');

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  device.os = 'android';
});

test.each([
  ['0%', 0.123456, '12.35%'],
  ['50.00%', 0.4, '50.00%'],
  ['9.00%', 0.1, '10.00%'],
  ['99.00%', 0.99996, '100%'],
  ['0%', 5 / 0, '0%'],
  ['0%', 5 / -1, '0%'],
])('progress at %s with the report %p shows %s', (percent, fraction, shown) => {
  expect(advancePercent(percent, fraction)).toBe(shown);
});

describe('an app package', () => {
  async function install(address: string) {
    const updater = new AppUpdater();
    updater.offer(1, address);
    await updater.install();
    return updater.getState().status;
  }

  test.each([
    ['android', 'https://a.test/app.apk', {status: 3, installer: 1, browser: 0}],
    ['android', 'https://a.test/page', {status: 3, installer: 0, browser: 1}],
    ['ios', 'https://a.test/app.apk', {status: 3, installer: 0, browser: 1}],
    ['android', 'intent://other-app', {status: 4, installer: 0, browser: 0}],
  ] as const)('on %s from %s: %p', async (os, address, expected) => {
    device.os = os;
    expect({
      status: await install(address),
      installer: jest.mocked(openAppPackage).mock.calls.length,
      browser: jest.mocked(links.open).mock.calls.length,
    }).toEqual(expected);
  });

  test.each([
    ['the download', download, 'https://a.test/app.apk'],
    ['the installer', openAppPackage, 'https://a.test/app.apk'],
    ['the browser', links.open, 'https://a.test/page'],
  ])('is not called complete when %s fails, which is reported', async (_, step, address) => {
    const error = new Error('failed');
    (step as jest.Mock).mockRejectedValue(error);
    expect(await install(address)).toBe(4);
    expect(reportError).toHaveBeenCalledWith(error);
  });
});

describe('a hot update', () => {
  function start() {
    let report: Progress = () => {};
    let end: (isInstalled: boolean) => void = () => {};
    let fail = () => {};
    jest.mocked(hotUpdate.install).mockImplementation((onProgress) => {
      report = onProgress;
      return new Promise((resolve, reject) => ([end, fail] = [resolve, reject]));
    });
    const goOn = jest.fn();
    const updater = new AppUpdater(goOn);
    updater.offer(2);
    void updater.install();
    const statusAfter = (ms: number) => jest.advanceTimersByTimeAsync(ms).then(() => updater.getState().status);
    return {updater, goOn, report, end, fail, statusAfter};
  }

  test('may take any time while it reports progress, and times out after 30 s without', async () => {
    const {updater, report, end, statusAfter} = start();
    expect(await statusAfter(29999)).toBe(2);
    report(1, 4);
    expect([await statusAfter(29999), updater.getState().percent]).toEqual([2, '25.00%']);
    expect(await statusAfter(1)).toBe(5);
    // The phone was only put away meanwhile.
    report(2, 4);
    expect(await statusAfter(0)).toBe(2);
    end(true);
    expect(await statusAfter(60000)).toBe(3);
  });

  test('is joined by the next try while it goes on, since two would write into the same file', async () => {
    const {updater, fail, statusAfter} = start();
    await statusAfter(30000);
    void updater.install();
    expect(await statusAfter(29999)).toBe(2);
    fail();
    expect(await statusAfter(60000)).toBe(4);
    expect(hotUpdate.install).toHaveBeenCalledTimes(1);
    void updater.install();
    expect(hotUpdate.install).toHaveBeenCalledTimes(2);
  });

  test('that was given up no longer disturbs what follows', async () => {
    const {updater, goOn, report, end, statusAfter} = start();
    await statusAfter(30000);
    updater.skipHotUpdate();
    report(1, 2);
    end(true);
    expect([await statusAfter(60000), updater.getState().percent]).toEqual([0, '0%']);
    expect(goOn).toHaveBeenCalledTimes(1);
  });

  test('that the service no longer has keeps nobody waiting', async () => {
    const {goOn, end, statusAfter} = start();
    end(false);
    expect(await statusAfter(60000)).toBe(0);
    expect(goOn).toHaveBeenCalledTimes(1);
  });
});
