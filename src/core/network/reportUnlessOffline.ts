import {reportError} from '@/platform/services/crashReports';

/** How Android, the browsers and an English iPhone say it. In its other languages an iPhone's words pass for a fault. */
const NO_NETWORK =
  /resolve host|hostname|unreachable|offline|time(d |-)?out|connect to|connection (abort|reset|closed|was lost)|end of stream|aborted|fetch failed|failed to fetch|received \d+ bytes/i;

/** For what needs the network: that it is gone, or breaks off, is no fault that anybody could mend. */
export function reportUnlessOffline(error: unknown) {
  if (!NO_NETWORK.test(String(error))) reportError(error);
}
