import {GATE_MODES, needsVerifiedUser} from './friendGate';

const OLD = '2023-12-31 23:59:59';
const RegitserDate = '2024-01-01 00:00:00';

test.each([
  [false, {RegitserDate, AddFriends: true, Transfer: true}, OLD, []],
  [false, {RegitserDate}, '2024-01-01T00:00:00.000', ['transfer']],
  [false, {RegitserDate}, 'lately', []],
  [true, {AddFriends: true}, OLD, ['addFriend', 'either']],
  [true, {Transfer: true}, undefined, ['transfer', 'either']],
  [true, null, OLD, []],
])('with the switch %s and %j, an account of %s is asked for %j', (IsRealNameAuth, RealNameAuthDetail, date, asked) => {
  const gated = Object.entries(GATE_MODES).filter(([, mode]) =>
    needsVerifiedUser(mode, {IsRealNameAuth, RealNameAuthDetail}, date),
  );
  expect(gated.map(([name]) => name)).toEqual(asked);
});
