const EIGHT_HOURS = 28800000;

/**
 * The `timestamp` of a signed request, in seconds. It is not the present: the UTC fields are read as local time, a
 * month later, and eight hours are added. Every client does so and the server expects it, so it must not be corrected.
 */
export function getTimeStamp(): string {
  const now = new Date(Date.now());
  const shifted = new Date(
    now.getUTCFullYear(),
    now.getUTCMonth() + 1,
    now.getUTCDate(),
    now.getUTCHours(),
    now.getUTCMinutes(),
    now.getUTCSeconds(),
  );
  return String(Math.floor((shifted.getTime() + EIGHT_HOURS) / 1000));
}
