import {giveUpAfter} from '@/core/basics/patience';
import {isWebAddress} from '@/core/network/addresses';
import {reportUnlessOffline} from '@/core/network/reportUnlessOffline';
import type {ServerConfig} from '@/core/store/serverConfig';
import {appRecord} from '@/platform/appRecord';
import {openAppPackage} from '@/platform/device/appPackage';
import {device} from '@/platform/device/device';
import {links} from '@/platform/device/links';
import {hotUpdate} from '@/platform/services/hotUpdate';
import {files} from '@/platform/storage/files';
import {advancePercent, NO_UPDATE, UpdateStatus, UpdateType, type UpdateState} from './updateState';

/** A hot update that has reported nothing for so long counts as timed out. */
const HOT_UPDATE_SILENCE_MS = 30000;

export const downloadUrlOf = (config: Partial<ServerConfig>) =>
  device.os === 'ios' ? config.IosDownloadUrl : config.AndroidDownloadUrl;

/** It goes into the app's own folder, for which Android asks no permission. */
export const PACKAGE_PATH = `${appRecord.subName.replace(/\s/g, '')}.apk`;

/** Carries out an update of the app, as a package or a hot update, and holds what `UpdateDialog` shows of it. */
export class AppUpdater {
  private state = NO_UPDATE;
  private downloadUrl = '';
  private readonly listeners = new Set<() => void>();
  private isInstalling = false;
  private endSilence = () => {};

  constructor(
    /** What follows where the user does without a hot update. */
    private readonly goOn = () => {},
  ) {}

  readonly getState = () => this.state;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  change(fields: Partial<UpdateState>) {
    this.state = {...this.state, ...fields};
    this.listeners.forEach((listener) => listener());
  }

  readonly reportProgress = (fraction: number) => {
    const percent = advancePercent(this.state.percent, fraction);
    if (percent !== this.state.percent) this.change({percent});
  };

  /** `type` is the `IsUpdate` of a version answer. */
  offer(type: number, downloadUrl = '') {
    this.downloadUrl = downloadUrl;
    this.change({status: UpdateStatus.OFFERED, type});
  }

  /** Starts the update that was offered, or starts it again. Never rejects. */
  async install() {
    if (this.state.type === UpdateType.HOT_UPDATE) return this.immediateUpdate();
    try {
      await this.updateApk();
    } catch (error) {
      reportUnlessOffline(error);
      this.change({status: UpdateStatus.FAILED, percent: '0%'});
    }
  }

  private async updateApk() {
    if (!isWebAddress(this.downloadUrl)) throw new Error('The update is not at a web address');
    if (device.os === 'ios' || !this.downloadUrl.endsWith('.apk')) {
      await links.open(this.downloadUrl);
      return this.change({status: UpdateStatus.FINISHED});
    }
    this.change({status: UpdateStatus.RUNNING, percent: '0%'});
    await files.download(this.downloadUrl, PACKAGE_PATH, (received, total) => this.reportProgress(received / total));
    this.change({status: UpdateStatus.FINISHED});
    await openAppPackage(PACKAGE_PATH);
  }

  /** Does without a hot update that can't be had. */
  readonly skipHotUpdate = () => {
    this.change({status: UpdateStatus.NONE, type: UpdateType.NONE});
    this.goOn();
  };

  private async immediateUpdate() {
    this.change({percent: '0%'});
    this.awaitReport();
    // One that has timed out may still go on, and a second one beside it would write into the same file.
    if (this.isInstalling) return;
    this.isInstalling = true;
    const isShown = () => this.state.type === UpdateType.HOT_UPDATE;
    const isInstalled = await hotUpdate
      .install((received, total) => {
        if (!isShown()) return;
        this.awaitReport();
        this.reportProgress(received / total);
      })
      .catch(reportUnlessOffline);
    this.isInstalling = false;

    if (!isShown()) return;
    this.endSilence();
    if (isInstalled === false) return this.skipHotUpdate();
    this.change({status: isInstalled ? UpdateStatus.FINISHED : UpdateStatus.FAILED});
  }

  private awaitReport() {
    this.endSilence();
    this.endSilence = giveUpAfter(HOT_UPDATE_SILENCE_MS, () => this.change({status: UpdateStatus.TIMED_OUT}));
    if (this.state.status !== UpdateStatus.RUNNING) this.change({status: UpdateStatus.RUNNING});
  }
}
