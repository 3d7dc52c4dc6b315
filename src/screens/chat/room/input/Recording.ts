import {Toast} from '@/core/overlay/Toast';
import {awaitMessage} from '@/domain/chat/outbox';
import {ownText} from '@/i18n';
import {voice} from '@/platform/media/voice';
import type {EndRecording} from '@/platform/media/voice.types';
import {reportError} from '@/platform/services/crashReports';

export const LONGEST_SECONDS = 60;
const SHORTEST_MS = 1000;

export type KeepRecording = (address: string, seconds: number) => void;

/** One press of the talk button. The finger may be gone before the microphone has opened. */
export class Recording {
  private startedAt?: number;
  private hasEnded = false;
  private opening?: Promise<EndRecording | undefined>;
  private ready?: () => void;

  constructor(private readonly onFailure: () => void) {}

  /** Opens the microphone. Whoever calls this must call `end`, also after a failure. */
  open() {
    // What a call or the system breaks off is still sent.
    this.ready = awaitMessage();
    this.opening = voice.record().then(
      (end) => {
        this.startedAt = Date.now();
        return end;
      },
      (error: unknown) => {
        reportError(error);
        Toast.showError({title: ownText('noMicrophone')});
        this.onFailure();
        return undefined;
      },
    );
  }

  get elapsedMs() {
    return this.startedAt === undefined ? 0 : Date.now() - this.startedAt;
  }

  /** Closes the microphone. Without `keep` the recording is thrown away. */
  async end(keep?: KeepRecording) {
    if (this.hasEnded) return;
    this.hasEnded = true;
    await this.close(keep).finally(this.ready);
  }

  private async close(keep?: KeepRecording) {
    const {elapsedMs} = this;
    const stop = await this.opening;
    const address = await stop?.();
    if (!stop || !keep) return;
    if (elapsedMs < SHORTEST_MS) Toast.showError({title: ownText('tooShort'), time: 1000});
    else if (!address) Toast.showError({title: ownText('noMicrophone')});
    else keep(address, Math.min(Math.round(elapsedMs / 1000), LONGEST_SECONDS));
  }
}
