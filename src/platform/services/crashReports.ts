import {appRecord, settings} from '../appRecord';
import {device} from '../device/device';
import {hotUpdate} from './hotUpdate';
import {onUncaughtError} from './uncaughtErrors';

/** An error inside a loop must not use up the user's data plan. */
const MOST_REPORTS = 20;
const reported = new Set<string>();

export function startCrashReports() {
  onUncaughtError(sendReport);
}

/**
 * Sends a programming error to the crash service, each one once. Passwords, PINs and tokens pass through the store and
 * the requests, so a report holds the error's text and stack only, and nothing of a thrown value that is no error.
 */
export function reportError(error: unknown) {
  void sendReport(error);
}

async function sendReport(error: unknown) {
  const {name, message, stack} = error instanceof Error ? error : new Error(`A thrown ${typeof error}`);
  const {name: app, version} = appRecord;
  const system = `${device.os} ${device.osVersion}`;
  // Together they name the source map that the stack is read with.
  const build = {version, build: device.build, hotUpdate: await hotUpdate.running().catch(() => 'unknown')};
  const body = JSON.stringify({app, ...build, system, name, message, stack});
  if (!settings.crashReportUrl || reported.has(body) || reported.size >= MOST_REPORTS) return;
  reported.add(body);
  const address = settings.crashReportUrl.startsWith('/')
    ? settings.apiHost + settings.crashReportUrl
    : settings.crashReportUrl;
  const headers = {'Content-Type': 'application/json', 'X-Client-Key': settings.crashReportKey};
  // There is nobody to tell that the report was lost; it is sent again when the error returns.
  await fetch(address, {method: 'POST', headers, body}).catch(() => reported.delete(body));
}
