import type {ClaimedAngPao} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {exitOf, reasonOf, refusedClaim, type ClaimState} from './claimRules';

const SHOWN = {NickName: 'Ali', BlessingWords: 'Luck', IsExpire: true};
const Data = {NickName: 'Budi', Status: 1};

test.each<[string, number, object, string?]>([
  ['E296', 2, SHOWN, 'notForYou'],
  ['E234', 3, {...SHOWN, ...Data, Status: 2, IsExpire: false}, undefined],
  ['E233', 3, {...SHOWN, ...Data}, undefined],
  ['E294', 3, {...SHOWN, ...Data, Status: 4, IsExpire: false}, undefined],
  ['E292', 10, Data, 'claimedBefore'],
  ['E297', 3, {...Data, Status: 102}, undefined],
  ['E224', 1, SHOWN, 'realName'],
  ['E291', 1, SHOWN, 'wrongCode'],
  ['E100', 1, SHOWN, 'wrongCode'],
  ['E231', 1, SHOWN, 'toast'],
])('%s takes a packet that is being opened to the state %i', (Status, type, angPaoInfo, reaction) => {
  expect(refusedClaim({type: 2, angPaoInfo: SHOWN}, {Status, Data})).toEqual({type, angPaoInfo, reaction});
});

test('a refusal without data leaves a record, and the code form stays after a lost connection', () => {
  const form: ClaimState = {type: 0, angPaoInfo: {}};
  expect(refusedClaim(form, {Status: 'E292', Data: null}).angPaoInfo).toEqual({});
  expect(refusedClaim(form, 'HttpTimeOut')).toEqual({...form, reaction: 'toast'});
});

test.each<[ClaimedAngPao, boolean, string]>([
  [{Status: 102, IsExpire: true}, true, 'Unfortunately, good luck'],
  [{Status: 4}, true, 'Ang pao has expired'],
  [{Status: 4, IsSendUser: true}, true, 'Ang pao returned'],
  [{Status: 3, IsSendUser: true}, true, 'Ang pao has expired'],
  [{Status: 4}, false, 'Ang pao returned'],
  [{Status: 2, IsExpire: true}, true, 'Ang pao fully claimed'],
  [{Status: 4, IsExpire: true}, false, 'Ang pao has expired'],
  [{Status: 3}, false, 'Ang pao fully claimed'],
])('%j, handed in: %s, reads "%s"', (packet, cameWithScreen, reason) => {
  expect(t(reasonOf(packet, cameWithScreen))).toBe(reason);
});

test.each([
  [1, 2, 1, 'close'],
  [1, 3, 1, 'close'],
  [1, 3, '2', 'enter'],
  [1, 10, 1, 'enter'],
  [3, 3, 1, 'enter'],
] as const)('opened as %i and now %i, the cover %s is left by "%s"', (openedAs, type, Cover, exit) => {
  expect(exitOf({type, angPaoInfo: {Cover}}, openedAs)).toBe(exit);
});
