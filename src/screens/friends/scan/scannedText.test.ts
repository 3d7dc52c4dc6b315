import {AngpaoTag} from '@/components/redPacket/redPacketUtil';
import {readRegistrationText} from './scannedText';

test.each([
  ['https://a.test/Register/Index?abc=', {kind: 'referrer', token: 'abc='}],
  ['https://a.test/Register/Index?oneIndex?two', {kind: 'referrer', token: 'one'}],
  [`https://a.test/Register/Index?${AngpaoTag}`, {kind: 'referrer', token: AngpaoTag}],
  [`https://a.test/p/AB1?${AngpaoTag}`, {kind: 'redPacket', code: 'AB1'}],
  [`https://a.test/p/?${AngpaoTag}`, {kind: 'address'}],
  ['https://a.test/Download/Index?group', {kind: 'address'}],
  ['https://a.test/register/index?abc', {kind: 'address'}],
  ['shop://open?page=https://a.test', {kind: 'address'}],
  ['intent://a.test#Intent;scheme=http;end', {kind: 'unknown'}],
  [' Java\tScript:fetch("http://a.test")', {kind: 'unknown'}],
  ['file:///data/http', {kind: 'unknown'}],
  ['Table 12', {kind: 'unknown'}],
  ['', {kind: 'unknown'}],
])('%j is %j', (text, meaning) => expect(readRegistrationText(text)).toEqual(meaning));
