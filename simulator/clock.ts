export const HOUR = 3_600_000;

/** The platform's clocks show Malaysian time. */
const AHEAD_OF_UTC = 8 * HOUR;

/** As "2025-03-14T20:15:09.123". */
export const platformDate = (at = Date.now()) => new Date(at + AHEAD_OF_UTC).toISOString().replace('Z', '');

/** As "2025-03-14 20:15:09". */
export const platformTime = (at = Date.now()) => platformDate(at).slice(0, 19).replace('T', ' ');

/** The westernmost clocks are 20 hours behind the platform's: what it dated this long ago is past for everybody. */
export const PAST_EVERYWHERE = 20 * HOUR;
