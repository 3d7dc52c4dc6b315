import {Image} from 'react-native';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import type {AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {isCash, isLucky} from '../packetKinds';

export function KindPicture({packet, size}: {packet: AngPaoRecord; size: number}) {
  const source = RedPacketUtil.getRedPacketIcon(isLucky(packet.AngPaoType) ? 'redbag_lucky' : 'redbag_normal');
  return <Image aria-hidden source={source} style={{width: size, height: size, borderRadius: size / 2}} />;
}

/** Cash or chips. The pale ones are for a red ground. */
export function BalancePicture({packet, isPale}: {packet: AngPaoRecord; isPale?: boolean}) {
  const [name, width] = isCash(packet.BalanceType) ? ['cash', 28] : ['chips', 20];
  const source = RedPacketUtil.getRedPacketIcon(`redbag_money_${name}${isPale ? '_gray' : ''}`);
  return <Image aria-hidden source={source} style={{width, height: 20}} />;
}
