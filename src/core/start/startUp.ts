import {msSince} from '@/core/basics/dateUtil';
import {ChatStore} from '@/core/chat/chatStore';
import {openLocalDb} from '@/core/database/openLocalDb';
import {applyStoredLanguage} from '@/core/language/startLanguage';
import {NavUtil} from '@/core/navigation/navUtil';
import type {AlertHandle, AlertOptions} from '@/core/overlay/AlertDialog';
import {AppStorage} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppStore} from '@/core/store/state';
import {AppUpdater, PACKAGE_PATH} from '@/core/updates/appUpdater';
import {AssetManager, type AssetPack} from '@/core/updates/assetPacks';
import {findHotUpdate, offersHotUpdate} from '@/core/updates/hotUpdateOffer';
import {NO_UPDATE, UpdateStatus, UpdateType} from '@/core/updates/updateState';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {device} from '@/platform/device/device';
import {exitApp} from '@/platform/device/exitApp';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {doVersionManage} from './doVersionManage';
import {retryAlert} from './startRequest';

/** After more than this in the background, version and configuration are fetched again. */
const RECHECK_AFTER_MS = 300000;
/** A phone that was just unlocked needs a moment until it is back on its network. */
const NETWORK_RETURN_MS = 5000;
const NETWORK_PAUSE_MS = 1000;

/** What shows the start, beside the update dialog. */
export type StartView = {
  /** In the browser: whether the start waits for another tab to give up the database. */
  setWaitingForOtherTab: (isWaiting: boolean) => void;
  tellFull: () => void;
};

/**
 * Takes the app from its launch to the point where the splash screen goes on: language, hot update, version,
 * configuration, asset packs. After a long time in the background it goes through the last three again.
 */
export class StartUp {
  readonly updater = new AppUpdater(() => {
    this.skipsHotUpdates = true;
    void this.configure();
  });
  private view: StartView | undefined;
  private dialog: AlertHandle | null = null;
  private packs: AssetPack[] = [];
  private opening: Promise<void> | undefined;
  private running: Promise<void> | undefined;
  private showTime: number | undefined;
  private wasLocked = false;
  private skipsHotUpdates = false;

  constructor(private readonly store: AppStore) {}

  setAlertDialog(dialog: AlertHandle | null) {
    this.dialog = dialog;
  }

  /** Android may make the view anew amid a start, or while the user follows an update. Both then go on in the new one. */
  async run(view?: StartView) {
    this.view = view;
    if (this.updater.getState().status === UpdateStatus.NONE) await this.alone(() => this.start());
  }

  /** Two at once would turn the sign of a finished start over twice, and load packs into the same files. */
  private alone(steps: () => Promise<void>) {
    return (this.running ??= steps().finally(() => (this.running = undefined)));
  }

  private configure() {
    return this.alone(() => this.handleInitConfig());
  }

  private async start() {
    // A check that fails is told in the user's language.
    const hotUpdateCheck = this.store.dispatch(applyStoredLanguage()).then(findHotUpdate);
    // The server is asked meanwhile: only the asset packs and what follows them need the stores.
    this.opening = this.openStores();

    const update = await hotUpdateCheck;
    if (update && offersHotUpdate(device.os, update.description, appRecord.version))
      this.updater.offer(UpdateType.HOT_UPDATE);
    else await this.handleInitConfig();
  }

  private async openStores() {
    this.holdRoom();
    await Promise.all([files.open(), openLocalDb(() => this.view?.setWaitingForOtherTab(true))]);
    this.view?.setWaitingForOtherTab(false);
    wipeDataOfUnknownDevice().catch(reportError);
    // By now the update that it held is installed, or was given up.
    files.remove(PACKAGE_PATH).catch(reportError);
  }

  private holdRoom() {
    files.holdRoom(() => this.view?.tellFull());
  }

  /** What the update dialog's button does. */
  update() {
    return this.updater.getState().type === UpdateType.ASSET_PACKS
      ? this.alone(() => this.handleAppAssetsVersionManage())
      : this.updater.install();
  }

  noteScreenLock() {
    this.wasLocked = true;
  }

  async handleAppStateChange(isActive: boolean) {
    if (!isActive) {
      this.showTime = Date.now();
      return;
    }
    const isDue = this.isRecheckDue();
    this.wasLocked = false;
    this.showTime = Date.now();
    if (!isDue) return;
    this.holdRoom();
    this.updater.change({isCheck: true});
    await this.configure();
  }

  private isRecheckDue() {
    const {app, nav} = this.store.getState();
    const {isCheck, status} = this.updater.getState();
    if (app.maintain || isCheck || status !== UpdateStatus.NONE || this.wasLocked) return false;
    if (['game', 'splash'].includes(NavUtil.getCurrentNav(nav))) return false;
    return this.showTime !== undefined && msSince(this.showTime) > RECHECK_AFTER_MS;
  }

  private mayBeReconnecting() {
    return this.updater.getState().isCheck && msSince(this.showTime) < NETWORK_RETURN_MS;
  }

  private async handleInitConfig(asked = this.store.dispatch(doVersionManage())): Promise<void> {
    const result = await asked;
    switch (result.kind) {
      case 'ready':
        this.packs = result.packs;
        return this.handleAppAssetsVersionManage();
      case 'updateDemanded':
        // What can't be had on this phone must not lock its user out.
        if (result.type === UpdateType.HOT_UPDATE && (this.skipsHotUpdates || !(await findHotUpdate())))
          return this.handleInitConfig(result.goOn());
        return this.updater.offer(result.type, result.downloadUrl);
      case 'failed':
        if (result.code === 'HttpConnectError' && this.mayBeReconnecting()) {
          await new Promise<void>((goOn) => setTimeout(() => goOn(), NETWORK_PAUSE_MS));
          return this.handleInitConfig();
        }
        return this.alert(retryAlert(result.code, () => void this.configure()));
      case 'misconfigured':
        return this.tellOfWrongConfig(result.message);
      case 'interrupted':
        return this.updater.change({isCheck: false});
    }
  }

  /** A running app goes on with the configuration that it has. One that is starting can only be started again. */
  private tellOfWrongConfig(title: string) {
    const leave = this.updater.getState().isCheck ? undefined : exitApp;
    this.updater.change({isCheck: false});
    this.alert({title, confirmTitle: t('page.Common_Confirm'), confirmAction: leave, autoCloseAction: leave});
  }

  private async handleAppAssetsVersionManage() {
    await this.opening;
    const installed = await AppStorage.getAssetsVersion().catch(reportError);
    const changed = this.packs.filter(
      ({ResourceType, HashValue}) => !installed || installed[ResourceType] !== HashValue,
    );
    if (changed.length > 0) {
      this.updater.change({status: UpdateStatus.RUNNING, type: UpdateType.ASSET_PACKS, percent: '0%'});
      if (!(await this.install(changed))) return this.updater.change({status: UpdateStatus.FAILED});
    }
    this.updater.change(NO_UPDATE);
    if (!this.store.getState().user.Token) this.store.dispatch({type: ACTION_TYPES.APP_CHANGE_UPDATE_STATUS});
  }

  /** One after the other: a download that breaks off costs no more than its own pack. */
  private async install(packs: AssetPack[]) {
    for (const [index, pack] of packs.entries()) {
      const report = (part: number) => this.updater.reportProgress((index + part) / packs.length);
      if (!(await AssetManager.getAssets([pack], report)) || !(await AssetManager.unzipAssets([pack]))) return false;
    }
    return true;
  }

  private alert(options: AlertOptions) {
    this.dialog?.show({...options, theme: this.store.getState().theme.currentTheme});
  }
}

/** Data on a device that has no UUID is left over from another installation. */
async function wipeDataOfUnknownDevice() {
  if (await AppStorage.hasNoAppUUID()) ChatStore.clear();
}
