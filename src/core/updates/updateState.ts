export const UpdateStatus = {NONE: 0, OFFERED: 1, RUNNING: 2, FINISHED: 3, FAILED: 4, TIMED_OUT: 5} as const;

/** The first two are the values of `IsUpdate` in the server's version answers. */
export const UpdateType = {NONE: 0, APP_PACKAGE: 1, HOT_UPDATE: 2, ASSET_PACKS: 3} as const;

export type UpdateState = {
  status: number;
  type: number;
  percent: string;
  /** The app is checking its version again after a long time in the background. */
  isCheck: boolean;
};

export const NO_UPDATE: UpdateState = {status: UpdateStatus.NONE, type: UpdateType.NONE, percent: '0%', isCheck: false};

/** The progress text after a report of `fraction`. It never goes back, and a download of unknown length leaves it. */
export function advancePercent(percent: string, fraction: number) {
  if (!Number.isFinite(fraction)) return percent;
  const rounded = Number(fraction.toFixed(4));
  const candidate = rounded >= 1 ? '100%' : `${(rounded * 100).toFixed(2)}%`;
  return parseFloat(candidate) > parseFloat(percent) ? candidate : percent;
}
