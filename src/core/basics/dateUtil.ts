type DateSource = Date | number | string | null | undefined;

const DATE_TEXT =
  /^(\d{4})[-/](\d\d?)(?:[-/](\d\d?)(?:[T ]+(\d\d?):(\d\d?)(?::(\d\d?)(?:\.(\d+))?)?\s*(Z|[+-]\d\d:?\d\d)?)?)?$/;
/** What `toString` and `toUTCString` write, which every engine reads back. */
const ENGINE_TEXT = /^(Mon|Tue|Wed|Thu|Fri|Sat|Sun),? /;

const UNIT_MS: Record<string, number> = {second: 1000, minute: 60000, hour: 3600000, day: 86400000};

function minutesAheadOfUtc(zone: string) {
  if (zone === 'Z') return 0;
  const minutes = Number(zone.slice(1, 3)) * 60 + Number(zone.slice(-2));
  return zone.startsWith('-') ? -minutes : minutes;
}

function readTime(text: string) {
  const match = DATE_TEXT.exec(text);
  if (!match) return ENGINE_TEXT.test(text) ? Date.parse(text) : NaN;

  const year = Number(match[1]);
  const month = Number(match[2]) - 1;
  const day = Number(match[3] ?? 1);
  const hour = Number(match[4] ?? 0);
  const minute = Number(match[5] ?? 0);
  const second = Number(match[6] ?? 0);
  const milliseconds = Number(`${match[7] ?? ''}000`.slice(0, 3));
  const zone = match[8];

  const dayExists = new Date(Date.UTC(year, month, day)).getUTCMonth() === month;
  if (!dayExists || hour > 23 || minute > 59 || second > 59) return NaN;

  // The constructor would take the server's "no date", the year 1, for 1901.
  const date = new Date(2000, 0, 1, 12);
  if (zone) {
    date.setUTCFullYear(year, month, day);
    return date.setUTCHours(hour, minute - minutesAheadOfUtc(zone), second, milliseconds);
  }
  date.setFullYear(year, month, day);
  return date.setHours(hour, minute, second, milliseconds);
}

/**
 * Use this instead of `new Date(text)`: the engine on phones cannot read "2024/05/06 07:08:09".
 * A text without a zone is local time. What cannot be read gives an invalid date.
 */
export function parseDate(source: DateSource): Date {
  if (typeof source === 'string') return new Date(readTime(source.trim()));
  return new Date(source?.valueOf() ?? NaN);
}

/**
 * Milliseconds since a time on this phone's clock. Without such a time, or where it lies ahead, that is for ever: a
 * clock that was set back must let nobody wait until it has caught up.
 */
export function msSince(time: DateSource): number {
  const passed = Date.now() - parseDate(time).getTime();
  return passed >= 0 ? passed : Infinity;
}

/**
 * Tokens: y year, M month, d day, h hour (0 to 23), m minute, s second, q quarter, S milliseconds.
 * A date that cannot be read gives the empty text.
 */
function dateFormat(source: DateSource, pattern = 'yyyy-MM-dd'): string {
  const date = parseDate(source);
  if (Number.isNaN(date.getTime())) return '';

  const fields: [RegExp, number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S/, date.getMilliseconds()],
  ];
  const year = String(date.getFullYear()).padStart(4, '0');
  return fields.reduce(
    (text, [token, value]) => text.replace(token, (run) => String(value).padStart(Math.min(run.length, 2), '0')),
    pattern.replace(/y+/, (run) => year.slice(-run.length)),
  );
}

/** Whole "second"s, "minute"s, "hour"s or "day"s, else milliseconds. NaN when a date cannot be read. */
function getDateDiff(from: DateSource, to: DateSource, unit?: string): number {
  const milliseconds = parseDate(to).getTime() - parseDate(from).getTime();
  // Adding 0 turns -0 into 0.
  return Math.trunc(milliseconds / (UNIT_MS[unit ?? ''] ?? 1)) + 0;
}

/** "2024-05-06T07:08:09.123", or the same moment as a number, becomes "2024-05-06 07:08:09". */
function serverDateFormat(date: string | number | null | undefined): string {
  if (typeof date === 'number') return dateFormat(date, 'yyyy-MM-dd hh:mm:ss');
  return (date ?? '').replace(/\.[^.]*$/, '').replace('T', ' ');
}

/** The date whose local fields are the UTC fields of the given one, or lie so many months later. */
function getUTCTime(source: DateSource, monthsLater = 0): Date {
  const date = parseDate(source);
  return new Date(
    date.getUTCFullYear(),
    date.getUTCMonth() + monthsLater,
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
  );
}

export const DateUtil = {dateFormat, getDateDiff, serverDateFormat, getUTCTime};
