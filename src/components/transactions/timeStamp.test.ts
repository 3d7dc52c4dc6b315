import {getTimeStamp} from './timeStamp';

const HOUR = 3600;

function stampAt(instant: string) {
  const clock = Date.now;
  Date.now = () => Date.parse(instant);
  try {
    return getTimeStamp();
  } finally {
    Date.now = clock;
  }
}

// It holds in whatever zone the test runs. The run on the phone's engine sets one far from UTC.
test.each([
  ['2024-01-15T10:00:00.999Z', '2024-02-15T10:00:00Z'],
  ['2024-01-31T10:00:00Z', '2024-03-02T10:00:00Z'],
  ['2023-01-31T10:00:00Z', '2023-03-03T10:00:00Z'],
  ['2023-12-15T10:00:00Z', '2024-01-15T10:00:00Z'],
  // In Asia this is already the first of the next month.
  ['2024-04-30T23:59:59Z', '2024-05-30T23:59:59Z'],
])('at %s the stamp is %s at UTC+8, and an hour later for each hour that the zone is behind that', (now, stamp) => {
  const zoneHours = -new Date(stamp).getTimezoneOffset() / 60;
  expect(stampAt(now)).toBe(String(Date.parse(stamp) / 1000 + (8 - zoneHours) * HOUR));
});
