import {msSince} from '@/core/basics/dateUtil';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {Toast} from '@/core/overlay/Toast';
import {t, type TextKey} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {links} from '@/platform/device/links';
import type {Permission} from '@/platform/device/permissions.types';
import {decodeLocalCode} from './decodeLocalCode';
import type {ScannerViewProps} from './ScannerView';

/** The picture stands still for a moment, so that the user sees that the code was taken. */
const LEAVE_DELAY_MS = 200;
/** Longer than the camera takes to start. */
const OUT_OF_SIGHT_MS = 3000;

/** `visible` is for a scanner that holds its camera back at first. */
type State = {isStop: boolean; visible?: boolean};

/** Takes one text at a time, from the camera or the album, and leaves at most once. */
export abstract class BaseScanner<Name extends PageName> extends BaseScreen<Name, object, State> {
  state: State = {isStop: false};

  /** The camera reads a code many times a second; only the first reading is taken. */
  private isScan = true;
  /** Counts the texts: what ends the refusal of one must not let the camera in while the next is being looked up. */
  private taken = 0;
  /**
   * When the camera has last read each address that went to the system. It is opened once for as long as its code is in
   * sight: that may still be before the camera when the user comes back.
   */
  private readonly opened = new Map<string, number>();
  private isLeaving = false;

  /** Asked for when the album misses a permission. */
  protected abstract readonly albumPermission: Permission;

  /** No other text comes from the camera until `rearm`. */
  protected abstract handleScanInfo(text: string): void;

  protected readonly rearm = () => {
    this.isScan = true;
  };

  protected rearmAfter(ms: number) {
    this.after(ms, this.rearmFor(this.taken));
  }

  private rearmFor(taken: number) {
    return () => void (taken === this.taken && this.rearm());
  }

  protected refuse(reason: TextKey = 'http.E100') {
    Toast.showError({title: t(reason), callback: this.rearmFor(this.taken)});
  }

  protected openAddress(address: string) {
    const see = () => void this.opened.set(address, Date.now());
    see();
    // The camera has stood still meanwhile.
    this.untilClosed(onAppStateChange((isInFront) => isInFront && see()));
    void links.open(address).then(this.rearm, () => this.refuse());
  }

  /** When another screen has come on top meanwhile, the step is dropped and the scanner goes on below it. */
  protected leave(step: () => void) {
    if (this.isLeaving) return;
    this.setStopped(true);
    this.after(LEAVE_DELAY_MS, () => (this.isOnTop() ? step() : this.setStopped(false)));
  }

  private setStopped(isStop: boolean) {
    this.isLeaving = isStop;
    this.isScan = !isStop;
    this.setState({isStop});
  }

  private take(text: string) {
    if (!this.isOnTop() || this.isLeaving) return;
    this.isScan = false;
    this.taken++;
    this.handleScanInfo(text);
  }

  private readonly handleRead = (text: string) => {
    const seenAt = this.opened.get(text);
    if (seenAt !== undefined) this.opened.set(text, Date.now());
    if (this.isScan && text && msSince(seenAt) > OUT_OF_SIGHT_MS) this.take(text);
  };

  private readonly goPhotos = async () => {
    const text = await decodeLocalCode(this.albumPermission);
    if (text !== undefined) this.take(text);
  };

  protected scannerProps(): ScannerViewProps {
    const {theme} = this.props;
    return {theme, isStopped: this.state.isStop, onRead: this.handleRead, onAlbum: () => void this.goPhotos()};
  }
}
