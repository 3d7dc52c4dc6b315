import {Image, StyleSheet, View} from 'react-native';
import {inFull} from '@/components/money/moneyFormat';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {DateUtil} from '@/core/basics/dateUtil';
import type {Avatar} from '@/core/look/avatarSource';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {AngPaoDetail} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PacketCell, Tag} from '../listParts';
import {ListStyles} from '../listStyles';
import {PACKET_COLOURS} from '../packetColours';
import {luckiestOf} from './recordRules';

export type Receiver = {Id: number} & Sparse<{
  AvatarId: Avatar;
  AvatarImg: string;
  NickName: string;
  UID: string;
  ReceiveDate: string;
  ReceiveAmount: Amount;
}>;

type ReceiverCellProps = {theme: ThemeKey; packet: AngPaoDetail; receiver: Receiver; isViewer: boolean};

export function ReceiverCell({theme, packet, receiver, isViewer}: ReceiverCellProps) {
  const note = ListStyles.note(theme);
  return (
    <PacketCell
      theme={theme}
      picture={<BadgedAvatar avatarId={receiver.AvatarId} avatarImg={receiver.AvatarImg} size={42} />}
      title={
        <>
          {receiver.NickName}
          <Text style={note}>({receiver.UID})</Text>
        </>
      }
      date={DateUtil.serverDateFormat(receiver.ReceiveDate)}
      currency={packet.Currency}
      amount={inFull(receiver.ReceiveAmount, packet.Currency)}
      status={
        <View style={styles.marks}>
          {receiver.Id === luckiestOf(packet) && (
            <>
              <Image aria-hidden source={RedPacketUtil.getRedPacketIcon('redbag_receive_best')} style={styles.crown} />
              <Text style={[note, styles.best]}>{t('page.Red_Lucky_Best')}</Text>
            </>
          )}
          {isViewer && <Tag text="ME" color={note.color} ground={PACKET_COLOURS.mist} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  marks: {flexDirection: 'row', alignItems: 'center', gap: 4},
  crown: {width: 18, height: 18},
  best: {color: PACKET_COLOURS.amber},
});
