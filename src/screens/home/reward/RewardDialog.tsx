import {Image} from 'expo-image';
import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet, View} from 'react-native';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {balanceName} from '@/components/transactions/balanceName';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {asText} from '@/core/chat/looseValues';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {LoadingAnimation} from '@/core/overlay/LoadingAnimation';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import type {RewardRecord} from './rewardCalls';

export type ShownReward = RewardRecord & {IsReceive: boolean};

type RewardDialogProps = {
  extras: ShownReward;
  /** The claim is running. */
  loading: boolean;
  /** The claim button was pressed. */
  callback: (reward: ShownReward) => void;
  onClose: () => void;
};

const SMALLEST_SCALE = 0.6;
const TAG_COLOURS = ['#CBA669', '#FFEBBB', '#C79C57'] as const;
const BUTTON_COLOURS = ['#F8DD80', '#FDFBD9'] as const;

/** A reward on a red packet. Only the button takes presses: any other reaches the backdrop and closes it. */
export function RewardDialog({extras, loading, callback, onClose}: RewardDialogProps) {
  const {IsReceive, BalanceType} = extras;
  const title = `${t('page.Transfer_Reward_System')}（${balanceName(asText(BalanceType))})`;
  const picture = RedPacketUtil.getRedPacketIcon(IsReceive ? 'vq_reward_receive' : 'vq_reward_query');

  return (
    <Layer level="sheet">
      <Backdrop color="rgba(0, 0, 0, 0.7)" label={title} onPress={onClose}>
        <View style={styles.packet}>
          <View style={styles.face}>
            <Image source={picture} style={styles.picture} />
            {IsReceive && <ClaimedHead />}
            <Text numberOfLines={2} style={[styles.title, IsReceive && styles.claimedTitle]}>
              {title}
            </Text>
            <RewardAmount {...extras} />
          </View>
          <DebouncedTouchable
            activeOpacity={0.8}
            onPress={() => (IsReceive ? onClose() : callback(extras))}
            style={styles.button}
          >
            <LinearGradient colors={BUTTON_COLOURS} style={styles.buttonFace}>
              <Text style={styles.buttonTitle}>{t(IsReceive ? 'page.Common_Close' : 'page.Red_Receive')}</Text>
            </LinearGradient>
          </DebouncedTouchable>
          {loading && <LoadingCard />}
        </View>
      </Backdrop>
    </Layer>
  );
}

function ClaimedHead() {
  const blessing = t('page.AngPao_System_Bless');
  return (
    <>
      <View style={styles.blessingPlace}>
        <Text {...useShrinkToFit(blessing, SMALLEST_SCALE)} style={styles.blessing}>
          {blessing}
        </Text>
      </View>
      <LinearGradient colors={TAG_COLOURS} start={{x: 0, y: 0}} end={{x: 1, y: 0}} style={styles.tag}>
        <Text style={styles.tagText}>{t('page.RedBag_Status_Received')}</Text>
      </LinearGradient>
    </>
  );
}

function RewardAmount({Amount, Currency, IsReceive}: ShownReward) {
  const currency = asText(Currency);
  const amount = MoneyFormat.formatMoneyShow(asText(Amount), currency);
  return (
    <View style={[styles.amountBlock, IsReceive && styles.claimedAmountBlock]}>
      <Text style={styles.currency}>{currency}</Text>
      <Text {...useShrinkToFit(amount, SMALLEST_SCALE)} style={[styles.amount, IsReceive && styles.claimedAmount]}>
        {amount}
      </Text>
    </View>
  );
}

function LoadingCard() {
  return (
    <View style={styles.loading}>
      {DeviceInfo.deviceOS === 'android' && <LoadingAnimation size={40} />}
      <Text style={styles.loadingText}>{t('page.List_Loading')}</Text>
    </View>
  );
}

const color = StyleConstants.whiteColor;

const styles = StyleSheet.create({
  packet: {width: 375, height: 380, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none'},
  face: {position: 'absolute', width: '100%', height: '100%', alignItems: 'center', pointerEvents: 'none'},
  picture: {position: 'absolute', width: '100%', height: '100%'},
  blessingPlace: {position: 'absolute', top: 80, left: 72, right: 72},
  blessing: {color, fontSize: 22, textAlign: 'center'},
  tag: {height: 32, marginTop: 138, justifyContent: 'center', paddingHorizontal: 20, borderRadius: 16},
  tagText: {color: 'rgb(142,102,44)', fontSize: 14},
  title: {width: 240, marginTop: 136, color, fontSize: 16, lineHeight: 21, textAlign: 'center'},
  claimedTitle: {marginTop: 16},
  amountBlock: {maxWidth: 200, marginTop: 27},
  claimedAmountBlock: {marginTop: 8},
  currency: {position: 'absolute', top: 8, left: -30, color, fontSize: 12},
  amount: {color, fontSize: 35},
  claimedAmount: {fontSize: 22},
  button: {position: 'absolute', bottom: 64, width: 200, height: 44},
  buttonFace: {flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 5},
  buttonTitle: {color: 'rgb(130,65,19)', fontSize: 17},
  loading: {
    width: 120,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    borderRadius: 5,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
    pointerEvents: 'none',
  },
  loadingText: {color, fontSize: 12},
});
