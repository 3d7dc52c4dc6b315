import {AngpaoTag, checkIsAngPao, RedPacketUtil} from './redPacketUtil';
import {skinGeometry} from './skinGeometry';

test.each([
  [RedPacketUtil.getRedPacketSkin(), 'redbag_skin_status_close@2x.png'],
  [RedPacketUtil.getRedPacketSkin(1, '01', 'th'), 'redbag_skin_status_open_01_th@2x.png'],
  [RedPacketUtil.getRedPacketSkin(2, '', ''), 'redbag_skin_status_open@2x.png'],
  [RedPacketUtil.getRedPacketLogo('KESTOV'), 'vq_angpao_kestov@2x.png'],
  [RedPacketUtil.getRedPacketLogo('DORMEK'), 'vq_angpao_halvex@2x.png'],
  [RedPacketUtil.getRedPacketLogo(), 'vq_angpao_halvex@2x.png'],
  [RedPacketUtil.getIcon('red_packet_dialog_open'), 'red_packet_dialog_open.png'],
  [RedPacketUtil.getIcon('red_packet_title_bg', false), 'red_packet_title_bg.jpg'],
  [RedPacketUtil.getReceiveTypeIcon(1), 'vq_angpao_recommand@2x.png'],
  [RedPacketUtil.getReceiveTypeIcon(2), 'vq_angpao_agent@2x.png'],
  [RedPacketUtil.getReceiveTypeIcon(3), 'vq_angpao_player@2x.png'],
  [RedPacketUtil.getReceiveTypeIcon(4), 'vq_angpao_all@2x.png'],
])('picture %# is a file of the pack', (source, file) => {
  expect(source).toEqual({uri: `file:///documents/redpacket/redpacket/${file}`});
});

test.each([
  ['', 20, 'Enter the quantity of Ang paos'],
  ['00', 20, 'Enter the quantity of Ang paos'],
  ['3', 20, ''],
  ['20', 20, ''],
  ['21', 20, 'The number of Ang paos cannot exceed 20'],
  ['1', undefined, 'The number of Ang paos cannot exceed 0'],
])('the count %p under the limit %p gives %p', (count, ReceiveNumLimit, message) => {
  expect(RedPacketUtil.checkNumberLimit(count, ReceiveNumLimit ? {ReceiveNumLimit} : undefined)).toBe(message);
});

test.each([
  [`https://share.test/p/AB12CD?${btoa('codeType=redEnvelope')}`, 'AB12CD'],
  [`https://share.test/p/AB12CD?from=a/b?${AngpaoTag}`, 'AB12CD'],
  [`AB12CD?${AngpaoTag}`, 'AB12CD'],
  [`https://share.test/p/?${AngpaoTag}`, ''],
  ['https://share.test/p/AB12CD', ''],
  [[AngpaoTag], ''],
  [null, ''],
])('the scan %p holds the code %p', (text, code) => expect(checkIsAngPao(text)).toBe(code));

test.each([
  [320, 280, 1],
  [375, 280, 1],
  [414, 309.12, 1.109],
  [820, 400, 1.449],
])('on a device %p wide the skin is %p wide and its content scaled by %p', (deviceWidth, width, contentRate) => {
  const skin = skinGeometry(deviceWidth);
  expect(skin.width).toBeCloseTo(width);
  expect(skin.rate).toBeCloseTo(width / 280);
  expect(skin.contentRate).toBeCloseTo(contentRate, 3);
});
