import {Image, StyleSheet, View} from 'react-native';
import {JINBI} from '@/components/animations/jinbi';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SKIN_COLOURS, SKIN_RATE, SKIN_RATE_CONTENT, SkinStyles} from '@/components/redPacket/skinStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useAnnouncement} from '@/core/look/useAnnouncement';
import {useAppSelector} from '@/core/store/hooks';
import type {ClaimedAngPao} from '@/domain/redPacket/redPacketParams';
import {shownLanguage, t} from '@/i18n';
import {Animation} from '@/platform/views/Animation';
import {PACKET_COLOURS} from '../packetColours';
import {ClosedSkin, Greeting, OpenBadge, Owner, Pictured} from '../skin/skinParts';
import {gaveNothing} from './claimRules';

type ClosedProps = {packet: ClaimedAngPao; isOpening: boolean; onOpen: () => void};
type FailedProps = {packet: ClaimedAngPao; reason: string};

const HEAD_HEIGHT = 87 * SKIN_RATE_CONTENT;

function PlainClosed({packet, isOpening, onOpen}: ClosedProps) {
  return (
    <ClosedSkin>
      <Greeting text={packet.BlessingWords} height={HEAD_HEIGHT} />
      {isOpening ? (
        <TurningCoin size={90 * SKIN_RATE_CONTENT} />
      ) : (
        <DebouncedTouchable activeOpacity={0.8} onPress={onOpen}>
          <OpenBadge />
        </DebouncedTouchable>
      )}
      <Owner packet={packet} style={SkinStyles.skin_bottom_row} />
    </ClosedSkin>
  );
}

function PlainFailed({packet, reason}: FailedProps) {
  const isBlank = gaveNothing(packet);
  useAnnouncement(reason);
  return (
    <ClosedSkin>
      {isBlank ? (
        <View style={SkinStyles.skin_head_zero}>
          <Image aria-hidden testID="no-luck" source={IMAGES.vq_angpao_zero} style={styles.noLuck} />
        </View>
      ) : (
        <Greeting text={packet.BlessingWords} height={HEAD_HEIGHT} />
      )}
      <View style={SkinStyles.skin_open_center}>
        <View style={isBlank && SkinStyles.skin_open_center_zero}>
          <Text style={[styles.reason, isBlank && styles.largeReason]}>{reason}</Text>
        </View>
      </View>
      <Owner packet={packet} style={SkinStyles.skin_bottom_row} />
    </ClosedSkin>
  );
}

const localisedSkin = (isOpen: boolean) => RedPacketUtil.getRedPacketSkin(Number(isOpen), '01', shownLanguage());

function LocalisedClosed({packet, isOpening, onOpen}: ClosedProps) {
  const brand = useAppSelector(({user}) => user.AccessCode);
  return (
    <Pictured source={localisedSkin(false)} style={SkinStyles.skin_01(false)}>
      <View style={SkinStyles.skin_head_01(false)}>
        <Image aria-hidden source={RedPacketUtil.getRedPacketLogo(brand)} style={SkinStyles.skin_head_01_logo} />
      </View>
      {isOpening ? (
        <View style={SkinStyles.skin_open_01}>
          <Pictured source={RedPacketUtil.getRedPacketIcon('vq_angpao_open')}>
            <TurningCoin size={90 * SKIN_RATE} />
          </Pictured>
        </View>
      ) : (
        // The button is part of the skin's picture.
        <DebouncedTouchable aria-label={t('page.RedBag_Open')} style={SkinStyles.skin_open_01} onPress={onOpen} />
      )}
      <Owner isRow size={24} packet={packet} style={SkinStyles.open_bottom_02} />
    </Pictured>
  );
}

function LocalisedFailed({packet, reason}: FailedProps) {
  useAnnouncement(reason);
  return (
    <Pictured source={localisedSkin(true)} style={SkinStyles.skin_01(true)}>
      <Owner packet={packet} color={PACKET_COLOURS.dark} style={SkinStyles.open_head} />
      <View style={SkinStyles.skin_open_center_01}>
        <Text style={[styles.reason, styles.goldReason]}>{reason}</Text>
      </View>
      <View style={SkinStyles.open_bottom_03}>
        <Text numberOfLines={1} style={SkinStyles.greeting}>
          {packet.BlessingWords}
        </Text>
      </View>
    </Pictured>
  );
}

function TurningCoin({size}: {size: number}) {
  return (
    <View role="progressbar" aria-label={t('page.List_Loading')}>
      <Animation source={JINBI} size={size} />
    </View>
  );
}

/** How a packet that is not open looks: in the plain cover, and in the one that exists in each language. */
export const COVERS = {
  plain: {Closed: PlainClosed, Failed: PlainFailed},
  localised: {Closed: LocalisedClosed, Failed: LocalisedFailed},
};

const styles = StyleSheet.create({
  noLuck: {width: 80 * SKIN_RATE_CONTENT, height: 80 * SKIN_RATE_CONTENT},
  reason: {paddingHorizontal: 12, fontSize: 20, color: StyleConstants.whiteColor, textAlign: 'center'},
  largeReason: {fontSize: 24},
  goldReason: {fontSize: 25, color: SKIN_COLOURS.darkGold},
});
