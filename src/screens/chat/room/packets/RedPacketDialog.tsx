import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {HONGBAO} from '@/components/animations/hongbao';
import {JINBI} from '@/components/animations/jinbi';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {msSince} from '@/core/basics/dateUtil';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {EventHub, type RedBagUpdate} from '@/core/store/eventHub';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {fillText, t} from '@/i18n';
import {Animation} from '@/platform/views/Animation';
import {doRedBagOpen, type Share} from './packetCalls';

export type DialogStatus = 'closed' | 'expired' | 'opened' | 'noneLeft';

export type RedBagInfo = {
  avatarPath: string;
  nickName: string;
  redId: string | undefined;
  RedPacketName: string;
  status: DialogStatus;
  currency: Share['Currency'];
  /** What the user has had from it. */
  amount: Share['ReceiveAmount'];
};

type Props = {
  info: RedBagInfo;
  closeCb: () => void;
  /** Opens the packet's details. */
  callback: (redId: string | undefined) => void;
};

type Face = Pick<RedBagInfo, 'status' | 'currency' | 'amount'>;

/** The coin turns for at least this long. */
const SUSPENSE_MS = 2500;
const BACKGROUNDS: Record<DialogStatus, number> = {closed: 1, expired: 2, opened: 3, noneLeft: 2};
const REFUSALS: Partial<Record<string, {update: RedBagUpdate; status: DialogStatus}>> = {
  E234: {update: {SurplusNumber: 0}, status: 'noneLeft'},
  E233: {update: {IsExpire: true}, status: 'expired'},
};

const picture = (name: string) => RedPacketUtil.getIcon(`red_packet_dialog_${name}`);

/** Opens a red packet of a chat. The hub hears what came of it, also when the dialog has closed meanwhile. */
export function RedPacketDialog({info, closeCb, callback}: Props) {
  const dispatch = useAppDispatch();
  const [guard] = useState(() => new PressGuard(dispatch));
  const [face, setFace] = useState<Face>(info);
  const [isRequest, setIsRequest] = useState(false);
  const [isOpenShow, setIsOpenShow] = useState(false);

  function handleRedBagOpen() {
    if (isRequest || guard.isHeld) return;
    setIsRequest(true);
    const pressedAt = Date.now();
    const afterSuspense = (step: () => void) => setTimeout(step, SUSPENSE_MS - msSince(pressedAt));
    const success = ({ReceiveAmount, Currency}: Share) =>
      afterSuspense(() => {
        EventHub.emitRedBagUpdate(info);
        setFace({status: 'opened', amount: ReceiveAmount, currency: Currency});
        setIsOpenShow(true);
      });
    const failCatch = (failure: Failure) => {
      const refusal = REFUSALS[failureCode(failure)];
      if (!refusal) {
        closeCb();
        return showFailure(failure);
      }
      afterSuspense(() => {
        EventHub.emitRedBagUpdate(info, refusal.update);
        setFace({...face, status: refusal.status});
      });
    };
    const done = () => afterSuspense(() => setIsRequest(false));
    guard.run((guarded) => guarded(doRedBagOpen(info.redId, success, {failCatch, done})));
  }

  const {status} = face;
  return (
    <Layer level="sheet">
      <Backdrop color="rgba(255,255,255,0.7)" label={t('page.RedBag')}>
        <View style={styles.packet}>
          <Image aria-hidden source={picture(`bg_${BACKGROUNDS[status]}`)} resizeMode="stretch" style={styles.ground} />
          <View style={styles.head}>
            <ImageWithPlaceholder source={{uri: info.avatarPath}} resizeMode="cover" style={styles.avatar} />
            <Text numberOfLines={1} style={styles.name}>
              {info.nickName}
            </Text>
            <Text style={styles.small}>{t(status === 'closed' ? 'page.RedBag_Give' : 'page.RedBag_Send_To')}</Text>
          </View>
          <View style={styles.middle}>
            {status === 'closed' ? (
              <OpenButton isRequest={isRequest} onPress={handleRedBagOpen} />
            ) : (
              <Headline {...face} />
            )}
          </View>
          <Foot status={status} name={info.RedPacketName} onDetails={() => callback(info.redId)} />
          {isOpenShow && (
            <View style={styles.celebration}>
              <Animation source={HONGBAO} size={WIDTH} onEnd={() => setIsOpenShow(false)} />
            </View>
          )}
        </View>
        <DebouncedTouchable
          aria-label={t('page.Common_Close')}
          disabled={isRequest}
          style={styles.close}
          onPress={() => closeCb()}
        >
          <Image aria-hidden source={picture('close')} style={styles.ground} />
        </DebouncedTouchable>
      </Backdrop>
    </Layer>
  );
}

function OpenButton({isRequest, onPress}: {isRequest: boolean; onPress: () => void}) {
  if (isRequest) return <Animation source={JINBI} size={COIN} />;
  return (
    <DebouncedTouchable activeOpacity={0.8} style={styles.coin} onPress={onPress}>
      <Image aria-hidden source={picture('open')} style={styles.ground} />
      <Text style={styles.open}>{t('page.RedBag_Open')}</Text>
    </DebouncedTouchable>
  );
}

function Headline({status, currency, amount}: Face) {
  if (status !== 'opened')
    return (
      <Text style={styles.headline}>
        {t(status === 'expired' ? 'page.RedBag_Overdue' : 'page.RedBag_SurplusNumber_Zero')}
      </Text>
    );
  return (
    <Text style={styles.name}>
      {currency} <Text style={styles.amount}>{MoneyFormat.formatMoneyShow(amount ?? 0, currency)}</Text>
    </Text>
  );
}

function Foot({status, name, onDetails}: {status: DialogStatus; name: string; onDetails: () => void}) {
  const days = useAppSelector(({app}) => app.RedPacketConfig?.ExpirationDay);
  return (
    <View style={styles.foot}>
      {(status === 'closed' || status === 'opened') && (
        <Text numberOfLines={2} style={styles.name}>
          {ChatMessageHelper.getRedBagDefault(name)}
        </Text>
      )}
      {status === 'expired' && !!days && (
        <Text style={styles.small}>{fillText(t('page.RedBag_Dialog_Alert_1'), {RED_BAG_TIME: 24 * days})}</Text>
      )}
      {(status === 'opened' || status === 'noneLeft') && (
        <DebouncedTouchable hitSlop={10} onPress={onDetails}>
          <Text style={styles.small}>{`${t('page.RedBag_Detail_View')}>`}</Text>
        </DebouncedTouchable>
      )}
    </View>
  );
}

const WIDTH = Math.min(DeviceInfo.deviceWidth, 375);
const HEIGHT = (WIDTH * 905) / 750;
const COIN = WIDTH * 0.24;
const GOLD = '#FFEBB8';

const centred = {alignItems: 'center', justifyContent: 'center'} as const;
/** A part of the envelope, which leaves a margin in its picture; from the top, in shares of the height. */
const band = (top: number, height: number) =>
  ({...centred, position: 'absolute', left: '14%', right: '14%', top: HEIGHT * top, height: HEIGHT * height}) as const;
const words = {textAlign: 'center', color: GOLD} as const;

const styles = StyleSheet.create({
  packet: {width: WIDTH, height: HEIGHT},
  ground: {position: 'absolute', width: '100%', height: '100%'},
  head: {...band(0.06, 0.36), gap: 6},
  middle: band(0.42, 0.26),
  foot: {...band(0.72, 0.22), gap: 12},
  avatar: {width: 56, height: 56, borderRadius: 28},
  name: {...words, fontSize: StyleConstants.textBig1},
  small: {...words, fontSize: StyleConstants.textSmall},
  headline: {...words, fontSize: StyleConstants.textBigger},
  amount: {...words, fontSize: StyleConstants.textMax, fontWeight: '600'},
  coin: {...centred, width: COIN, height: COIN},
  open: {fontSize: StyleConstants.textBig1, fontWeight: '600', color: '#A83A24'},
  celebration: {...centred, position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none'},
  close: {width: 40, height: 40, marginTop: 12},
});
