import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {inFull} from '@/components/money/moneyFormat';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {isFromPlatform} from '@/components/redPacket/angPaoInfo';
import {IssuerMark} from '@/components/redPacket/IssuerMark';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SKIN_COLOURS} from '@/components/redPacket/skinStyles';
import {sameCode} from '@/components/transactions/codeTable';
import {PLATFORM_NAME} from '@/components/transactions/records';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {AngPaoDetail} from '@/domain/redPacket/redPacketParams';
import {fillText, t} from '@/i18n';
import {PacketSum, Tag} from '../listParts';
import {ListStyles} from '../listStyles';
import {PACKET_COLOURS} from '../packetColours';
import {GoldButton} from '../share/GoldButton';
import type {WayToShare} from '../share/sharing';
import {BalancePicture, KindPicture} from './recordPictures';
import {claimLine, headMarkOf, kindTitle} from './recordRules';

const ONE_LINE = 30;
const SHAREHOLDERS_AND_PLAYERS = 4;
const TAG_COLOURS = {
  red: {color: 'rgb(237,28,52)', ground: 'rgba(237,28,52,0.16)'},
  grey: {color: '#8D8F99', ground: PACKET_COLOURS.mist},
};

/** A greeting that needs more than one line moves under its picture. */
export function GreetingBand({packet}: {packet: AngPaoDetail}) {
  const [isLong, setLong] = useState(false);
  return (
    <View style={[styles.band, !isLong && styles.inOneLine]}>
      <BalancePicture packet={packet} isPale />
      <Text
        style={[styles.greeting, isLong && styles.longGreeting]}
        onLayout={({nativeEvent}) => nativeEvent.layout.height > ONE_LINE && setLong(true)}
      >
        {packet.BlessingWords}
      </Text>
    </View>
  );
}

type DetailCardProps = {theme: ThemeKey; packet: AngPaoDetail; ways: WayToShare[]; onRefund: () => void};

export function DetailCard({theme, packet, ways, onRefund}: DetailCardProps) {
  const {bgColor_01, lineColor_02} = THEME_PALETTES[theme];
  const mark = headMarkOf(packet);
  const isIssuer = Boolean(packet.IsSendUser);
  return (
    <View style={{backgroundColor: bgColor_01}}>
      <View style={[ListStyles.across, styles.head, {borderBottomColor: lineColor_02}]}>
        <KindPicture packet={packet} size={42} />
        <View style={styles.kind}>
          <Text style={ListStyles.title(theme)}>{kindTitle(packet)}</Text>
          <Text style={ListStyles.note(theme)}>{packet.CreationDate}</Text>
        </View>
        {mark === 'share' ? (
          <View style={ListStyles.across}>
            {ways.map((way) => (
              <GoldButton key={way.title} {...way} />
            ))}
          </View>
        ) : (
          mark && <Tag text={t(mark.text)} {...TAG_COLOURS[mark.isRed ? 'red' : 'grey']} />
        )}
      </View>
      <View style={styles.body}>
        <IssuerRow theme={theme} packet={packet} />
        <PacketSum theme={theme} currency={packet.Currency} amount={inFull(packet.TotalAmount, packet.Currency)} />
        {!!packet.IsReturn && (
          <DebouncedTouchable style={[ListStyles.across, styles.refund]} onPress={() => onRefund()}>
            <SvgIcon name={ICONS.vq_redbag_return} size={20} color={PACKET_COLOURS.red} />
            <Text style={styles.refundTitle}>{t('page.RedBag_Back')}</Text>
          </DebouncedTouchable>
        )}
      </View>
      <View style={[ListStyles.across, styles.claims, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
        <Text style={[ListStyles.note(theme), ListStyles.wide]}>{claimLine(packet, isIssuer)}</Text>
        {isIssuer && <Audience audience={packet.ReceiveObject} />}
      </View>
    </View>
  );
}

function IssuerRow({theme, packet}: Pick<DetailCardProps, 'theme' | 'packet'>) {
  const isPlatform = isFromPlatform(packet);
  return (
    <View style={[ListStyles.across, styles.centred]}>
      {isPlatform ? (
        <IssuerMark angPaoInfo={packet} size={24} />
      ) : (
        <BadgedAvatar avatarId={packet.AvatarId} avatarImg={packet.AvatarImg} size={24} style={styles.avatar} />
      )}
      <Text numberOfLines={1} style={[ListStyles.title(theme), ListStyles.yielding]}>
        {fillText(t('page.AngPao_Send_Member'), {$VALUE$: isPlatform ? PLATFORM_NAME : (packet.NickName ?? '')})}
      </Text>
    </View>
  );
}

function Audience({audience}: {audience: AngPaoDetail['ReceiveObject']}) {
  const groups = sameCode(audience, SHAREHOLDERS_AND_PLAYERS) ? [2, 3] : [audience];
  return groups.map((group, index) => (
    <Image key={index} aria-hidden source={RedPacketUtil.getReceiveTypeIcon(group)} style={styles.audience} />
  ));
}

const inset = StyleConstants.designSpace_Big;

const styles = StyleSheet.create({
  band: {
    minHeight: 86,
    alignItems: 'center',
    justifyContent: 'center',
    padding: inset,
    backgroundColor: PACKET_COLOURS.red,
  },
  inOneLine: {flexDirection: 'row', gap: 10},
  greeting: {
    flexShrink: 1,
    fontSize: StyleConstants.textBig1,
    lineHeight: 26,
    color: SKIN_COLOURS.paleGold,
    textAlign: 'center',
  },
  longGreeting: {lineHeight: 30},
  // On a narrow phone the buttons take a line of their own.
  head: {
    minHeight: 67,
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
    paddingHorizontal: inset,
    paddingVertical: 10,
    borderBottomWidth: 1,
  },
  kind: {flexGrow: 1, flexBasis: 130},
  body: {gap: 8, padding: inset},
  centred: {justifyContent: 'center'},
  avatar: {borderRadius: 4},
  refund: {
    height: 32,
    alignSelf: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: PACKET_COLOURS.red,
  },
  refundTitle: {fontSize: StyleConstants.textSmall, color: PACKET_COLOURS.red},
  claims: {minHeight: 40, paddingHorizontal: inset},
  audience: {width: 22, height: 22},
});
