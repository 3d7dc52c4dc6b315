import type {AngPaoDetail} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {claimLine, headMarkOf, luckiestOf, statusLine} from './recordRules';

const PACKET: AngPaoDetail = {
  Id: 1,
  AngPaoType: 2,
  Status: 1,
  Currency: 'MYR',
  TotalAmount: 100,
  Number: 10,
  ReceiveNumber: 3,
  ReceiveAmount: 30,
  Lucker: {Id: 7},
};

test.each<[Partial<AngPaoDetail>, string | undefined]>([
  [{Status: 4, IsSendUser: true}, 'Refund'],
  [{Status: 4}, 'Expired'],
  [{Status: 3, IsSendUser: true}, 'Expired'],
  [{Status: 2, IsExpire: true}, 'Fully Claimed'],
  [{IsExpire: true, IsReturn: true}, 'Expired'],
  [{IsReturn: true}, 'share'],
  [{}, undefined],
  [{Status: 0, IsReturn: true}, undefined],
])('the head of %j shows %s', (fields, expected) => {
  const mark = headMarkOf({...PACKET, ...fields});
  expect(typeof mark === 'object' ? t(mark.text) : mark).toBe(expected);
});

test.each<[Partial<AngPaoDetail>, number | undefined]>([
  [{}, 7],
  [{AngPaoType: 1}, undefined],
  [{Status: 0}, undefined],
  [{Status: 0, IsExpire: true}, 7],
  [{ReceiveAmount: '0.00'}, undefined],
])('with %j the best luck is that of %s', (fields, id) => {
  expect(luckiestOf({...PACKET, ...fields})).toBe(id);
});

test('only the issuer reads the sums, and a running packet has no ending', () => {
  expect([claimLine(PACKET, true), claimLine(PACKET, false)]).toEqual(['Claim3/10，MYR 30.00/100.00', 'Claim3/10']);
  expect([statusLine(PACKET), statusLine({...PACKET, Status: 3})]).toEqual([
    undefined,
    {text: 'Expired3/10', isRed: true},
  ]);
});
