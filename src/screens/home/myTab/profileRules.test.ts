import {hasVerifiedBadge, menuEntries} from './profileRules';

const PLAYER = {UserType: 11};
const SINCE = '2024-05-01 00:00:00';

test.each([
  ['registered before the date', PLAYER, '2024-04-30 23:59:59', SINCE, false, false],
  ['registered on the date', PLAYER, SINCE, SINCE, false, true],
  ['registered later, written otherwise', PLAYER, '2024/10/2', SINCE, false, true],
  ['demanded of everybody', PLAYER, '2020-01-01', SINCE, true, true],
  ['no date of registration', PLAYER, null, SINCE, false, false],
  ['no configured date', PLAYER, SINCE, null, false, false],
  ['an unreadable date', PLAYER, 'soon', SINCE, false, false],
  ['a sub-agent', {UserType: 1, ParentLevel: 2}, SINCE, SINCE, false, true],
  ['a top-level agent', {UserType: 1, ParentLevel: 1}, SINCE, SINCE, true, false],
])('verification in the menu: %s', (_, role, RegisterDate, RegitserDate, IsRealNameAuth, isOffered) => {
  const RealNameAuthDetail = RegitserDate ? {RegitserDate} : null;
  expect(menuEntries({...role, RegisterDate}, {IsRealNameAuth, RealNameAuthDetail})).toEqual(
    isOffered ? ['editInfo', 'realName', 'setting'] : ['editInfo', 'setting'],
  );
});

test.each([
  [0, '30002', true],
  [0, undefined, true],
  [0, '10001', false],
  [1, '30002', false],
])('the badge with status %s under the major agent %s: %s', (UserIsRealNameStatus, MajorAgentCode, hasBadge) => {
  expect(hasVerifiedBadge({UserId: '10001', UserIsRealNameStatus, MajorAgentCode})).toBe(hasBadge);
});
