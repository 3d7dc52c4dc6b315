import {Image, StyleSheet, View} from 'react-native';
import {AngPaoStatus} from '@/components/codes/angPaoStatus';
import {inFull} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {sameCode} from '@/components/transactions/codeTable';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import type {AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {joined, t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {PacketCell, PacketSum} from '../listParts';
import {ListStyles} from '../listStyles';
import {isCash, isLucky} from '../packetKinds';
import {GoldButton} from '../share/GoldButton';
import type {WayToShare} from '../share/sharing';
import {BalancePicture, KindPicture} from './recordPictures';
import {claimLine, kindTitle, statusLine} from './recordRules';

type RecordProps = {theme: ThemeKey; packet: AngPaoRecord; onPress: (packet: AngPaoRecord) => void};

/** A packet that can still be claimed, with the ways to share it. */
export function AngPaoProgressCard({theme, packet, ways, onPress}: RecordProps & {ways: WayToShare[]}) {
  const {bgColor_01, lineColor_02} = THEME_PALETTES[theme];
  const title = kindTitle(packet);
  const isTotal = isLucky(packet.AngPaoType);
  const amount = isTotal ? packet.TotalAmount : NumberUtil.divisionUtil(packet.TotalAmount, packet.Number);
  return (
    <View style={[styles.card, {backgroundColor: bgColor_01}]}>
      {/* The buttons lie over it, not in it: a button would hide them from screen readers. */}
      <DebouncedTouchable activeOpacity={0.6} style={ListStyles.wide} onPress={() => onPress(packet)}>
        <View style={[ListStyles.across, styles.head, {borderBottomColor: lineColor_02}]}>
          <KindPicture packet={packet} size={30} />
          <Text {...useShrinkToFit(title, 0.7)} style={[ListStyles.title(theme), ListStyles.wide]}>
            {title}
          </Text>
          <Text style={ListStyles.note(theme)}>{packet.CreationDate}</Text>
        </View>
        <View style={styles.body}>
          <View style={[ListStyles.across, styles.within]}>
            <BalancePicture packet={packet} />
            <Text numberOfLines={1} style={[ListStyles.title(theme), ListStyles.yielding]}>
              {packet.BlessingWords}
            </Text>
          </View>
          <PacketSum
            theme={theme}
            currency={packet.Currency}
            amount={inFull(amount, packet.Currency)}
            style={styles.within}
          >
            {isTotal ? '' : ` /${joined(packet.Number ?? 0, t('page.RedBag_A'))}`}
          </PacketSum>
          <Text numberOfLines={1} style={ListStyles.note(theme)}>
            {claimLine(packet, true)}
          </Text>
        </View>
      </DebouncedTouchable>
      <View style={styles.ways}>
        {ways.map((way) => (
          <GoldButton key={way.title} {...way} />
        ))}
      </View>
    </View>
  );
}

/** A packet that has ended. */
export function AngPaoHistoryCell({theme, packet, onPress}: RecordProps) {
  const {bgColor, txtRedColor} = THEME_PALETTES[theme];
  const status = statusLine(packet);
  const tag = RedPacketUtil.getRedPacketIcon(isCash(packet.BalanceType) ? 'vq_angpao_cash' : 'vq_angpao_chips');
  return (
    <DebouncedTouchable activeOpacity={0.6} onPress={() => onPress(packet)}>
      <PacketCell
        theme={theme}
        title={kindTitle(packet)}
        date={packet.CreationDate}
        currency={packet.Currency}
        amount={inFull(packet.TotalAmount, packet.Currency)}
        status={
          status && <Text style={[ListStyles.note(theme), status.isRed && {color: txtRedColor}]}>{status.text}</Text>
        }
        style={[styles.besideTag, sameCode(packet.Status, AngPaoStatus.Return) && {backgroundColor: bgColor}]}
      />
      <Image aria-hidden source={tag} style={styles.tag} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  card: {height: 239, marginHorizontal: 12, marginTop: 12, borderRadius: 10},
  head: {height: 52, paddingHorizontal: 12, borderBottomWidth: 1},
  body: {alignItems: 'center', gap: 6, paddingHorizontal: 12, paddingTop: 16},
  within: {maxWidth: '100%'},
  ways: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 14,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    pointerEvents: 'box-none',
  },
  besideTag: {paddingRight: 22},
  tag: {position: 'absolute', top: 0, right: 0, width: 24, height: 24},
});
