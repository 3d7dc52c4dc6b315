/*
 * Covers the formatting, reading and comparing of dates. Expected dates without a zone are built
 * from local fields, and those with a zone through `Date.UTC`, so the results hold in whatever
 * time zone the tests run.
 */
import {DateUtil, msSince, parseDate} from './dateUtil';

/**
 * Months count from 0, so this is 5 March. Nearly all fields have one digit, which shows whether
 * padding is applied.
 */
const MORNING = new Date(2024, 2, 5, 7, 8, 9, 45);

// Only the first run of each token is replaced, so the second "dd" stays. "HH" stays as well,
// since the tokens tell upper from lower case.
test.each([
  [undefined, '2024-03-05'],
  ['yyyy-MM-dd hh:mm:ss', '2024-03-05 07:08:09'],
  ['yyyy-M-d', '2024-3-5'],
  ['yy-MM', '24-03'],
  ['yyyyMMddhhmmss', '20240305070809'],
  ['q S', '1 45'],
  ['dd dd HH', '05 dd HH'],
])('the pattern %s gives %s', (pattern, text) => {
  expect(DateUtil.dateFormat(MORNING, pattern)).toBe(text);
});

test('hours run to 23, and a date that cannot be read shows as nothing', () => {
  expect(DateUtil.dateFormat('2024/12/31 15:04:00', 'hh:mm q')).toBe('15:04 4');
  expect(DateUtil.dateFormat('soon')).toBe('');
});

// A fraction is filled up with zeros and cut to three digits: ".5" becomes 500 and ".0451234"
// becomes 45. The zone is subtracted: 07:08 at +08:00 is 23:08 of the day before, and 07:08 at
// -0330 is 10:38.
test.each([
  ['2024/03/05 07:08:09', new Date(2024, 2, 5, 7, 8, 9)],
  ['2024-3-5 7:08', new Date(2024, 2, 5, 7, 8)],
  ['2024-03-05T07:08:09.0451234', MORNING],
  ['2024-03-05T07:08:09.5', new Date(2024, 2, 5, 7, 8, 9, 500)],
  ['2024-02-29', new Date(2024, 1, 29)],
  ['2024-03', new Date(2024, 2, 1)],
  ['2024-03-05T07:08:09.045Z', new Date(Date.UTC(2024, 2, 5, 7, 8, 9, 45))],
  ['2024-03-05T07:08:09+08:00', new Date(Date.UTC(2024, 2, 4, 23, 8, 9))],
  ['2024-03-05T07:08:09-0330', new Date(Date.UTC(2024, 2, 5, 10, 38, 9))],
  ['0001-01-01T00:00:00Z', new Date(-62135596800000)],
  ['Tue, 05 Mar 2024 07:08:09 GMT', new Date(Date.UTC(2024, 2, 5, 7, 8, 9))],
  [MORNING.getTime(), MORNING],
])('%s is read', (source, date) => {
  expect(parseDate(source)).toEqual(date);
});

// `Date.UTC` would roll 29 February 2023 over into March, and the changed month gives it away.
// Hour 24 is refused too, not read as the next midnight.
test.each(['', null, undefined, 'order 1', '2023-02-29', '2024-13-01', '2024-03-05 24:00:00'])(
  '%p is no date',
  (source) => expect(parseDate(source).getTime()).toBeNaN(),
);

// Differences are cut towards zero: 36 hours are 1.5 days and give 1, and the other way round -1,
// not -2. The 59 seconds backwards would give -0, which `toBe` tells apart from 0. An unknown unit
// such as "week" gives milliseconds.
test.each([
  ['2024/01/01 00:00:00', '2024/01/02 12:00:00', 'day', 1],
  ['2024/01/02 12:00:00', '2024/01/01 00:00:00', 'day', -1],
  ['2024/01/01 00:00:00', '2024/01/02 12:00:00', 'hour', 36],
  ['2024/01/01 00:00:59', '2024/01/01 00:00:00', 'minute', 0],
  ['2024/01/01 00:00:00', '2024/01/01 00:01:01', 'second', 61],
  ['2024/01/01 00:00:00', '2024/01/01 00:00:02', 'week', 2000],
])('from %s to %s in %s: %d', (from, to, unit, difference) => {
  expect(DateUtil.getDateDiff(from, to, unit)).toBe(difference);
});

test('a time that the clock has not reached yet, or none, was for ever ago', () => {
  // An invalid date, as from null or -Infinity, leads to NaN. That fails the test for `>= 0` just
  // as a negative difference does, so all four end as Infinity.
  const times = [Date.now() + 60_000, null, 'unreadable', -Infinity];
  expect(times.map(msSince)).toEqual(times.map(() => Infinity));
  // To the next minute, since the clock of this test runs.
  expect(Math.floor(msSince(Date.now() - 90_000) / 60_000)).toBe(1);
});

// A string is only edited as text and never read as a date. A number goes through the local
// fields, so the expected moment is built from local fields as well.
test("the server's dates lose their fraction and their T", () => {
  expect(DateUtil.serverDateFormat('2024-05-06T07:08:09.123')).toBe('2024-05-06 07:08:09');
  expect(DateUtil.serverDateFormat('2024-05-06T07:08:09')).toBe('2024-05-06 07:08:09');
  expect(DateUtil.serverDateFormat(new Date(2024, 4, 6, 7, 8, 9).getTime())).toBe('2024-05-06 07:08:09');
  expect(DateUtil.serverDateFormat(null)).toBe('');
});

test('UTC fields become local ones', () => {
  // 07:08:09 at +08:00 is 23:08:09 UTC on 4 March, and those figures become the local fields. The
  // milliseconds are dropped.
  expect(DateUtil.getUTCTime('2024-03-05T07:08:09.999+08:00')).toEqual(new Date(2024, 2, 4, 23, 8, 9));
});
