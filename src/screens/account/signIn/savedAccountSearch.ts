import {AppStorage, type SavedAccount} from '@/core/storage/appStorage';
import {reportError} from '@/platform/services/crashReports';

const TYPING_PAUSE_MS = 200;

/** Looks the saved accounts up once the typing pauses. Only the newest search is answered. */
export class SavedAccountSearch {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly show: (accounts: SavedAccount[]) => void) {}

  start(text: string) {
    this.cancel();
    this.timer = setTimeout(() => void this.lookUp(text), TYPING_PAUSE_MS);
  }

  private async lookUp(text: string) {
    const {timer} = this;
    const accounts = await AppStorage.getLoginAccounts(text).catch(reportError);
    if (timer === this.timer) this.show(accounts ?? []);
  }

  cancel() {
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
