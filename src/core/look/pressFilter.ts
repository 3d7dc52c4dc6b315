const DEFAULT_MIN_TIME = 400;

let lastAcceptedAt = 0;

/** One filter for the whole app: a double tap must not send twice, even when its second half hits another button. */
export function acceptPress(minTime?: number): boolean {
  const now = Date.now();
  const elapsed = now - lastAcceptedAt;
  // A clock that was set back must not lock every button until it has caught up.
  if (lastAcceptedAt !== 0 && elapsed > 0 && elapsed < (minTime || DEFAULT_MIN_TIME)) return false;
  lastAcceptedAt = now;
  return true;
}
