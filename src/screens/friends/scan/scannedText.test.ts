import {AngpaoTag} from '@/components/redPacket/redPacketUtil';
import {readRegistrationText, readScannedText} from './scannedText';

test.each([
  ['https://a.test/Register/Index?abc=', {kind: 'referrer', token: 'abc='}],
  ['https://a.test/Register/Index?oneIndex?two', {kind: 'referrer', token: 'one'}],
  [`https://a.test/Register/Index?${AngpaoTag}`, {kind: 'referrer', token: AngpaoTag}],
  [`https://a.test/p/AB1?${AngpaoTag}`, {kind: 'redPacket', code: 'AB1'}],
  [`https://a.test/p/?${AngpaoTag}`, {kind: 'address'}],
  ['https://a.test/Download/Index?group', {kind: 'address'}],
  ['https://a.test/register/index?abc', {kind: 'address'}],
  ['HTTP://A.TEST', {kind: 'address'}],
  ['shop://open?page=https://a.test', {kind: 'unknown'}],
  ['tel:**21*http#', {kind: 'unknown'}],
  ['WIFI:T:WPA;S:http;P:secret;;', {kind: 'unknown'}],
  [' Java\tScript:fetch("http://a.test")', {kind: 'unknown'}],
  ['Table 12', {kind: 'unknown'}],
  ['', {kind: 'unknown'}],
])('%j is %j', (text, meaning) => expect(readRegistrationText(text)).toEqual(meaning));

const packet = (code: string) => `https://a.test/p/${code}?${AngpaoTag}`;
const UNKNOWN = {kind: 'unknown'};

test.each([
  [packet('aB3dE6'), {isAngPao: true}, {kind: 'redPacket', code: 'aB3dE6'}],
  [packet('aB3dE'), {isAngPao: true}, UNKNOWN],
  [packet('a'.repeat(16)), {isAngPao: true}, UNKNOWN],
  [packet('aB3-E6'), {isAngPao: true}, UNKNOWN],
  ['https://a.test/Register/Index?abc', {isAngPao: true}, UNKNOWN],
  [packet('a'.repeat(20)), {isTransfer: true}, {kind: 'redPacket', code: 'a'.repeat(20)}],
  [packet('Index'), {}, {kind: 'redPacket', code: 'Index'}],
  [packet(''), {}, {kind: 'address'}],
  ['Register/Index?oneIndex?two', {}, {kind: 'token', token: 'one', mayBeGroup: false}],
  ['https://a.test/Download/Index?g', {}, {kind: 'token', token: 'g', mayBeGroup: true}],
  ['javascript:fetch("http://a.test")', {}, UNKNOWN],
])('to a user, %j in the mode %j is %j', (text, mode, meaning) => expect(readScannedText(text, mode)).toEqual(meaning));
