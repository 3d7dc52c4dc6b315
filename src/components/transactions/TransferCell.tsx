import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {useLocale} from '@/core/language/useLocale';
import type {Avatar} from '@/core/look/avatarSource';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {balanceName} from './balanceName';
import {isOneOf, sameCode, type Code} from './codeTable';
import {MovementRow, roundPicture} from './MovementRow';
import {isCreditUser, isPayee, PLATFORM_NAME, PLATFORM_TAG, type TransferRecord, type Viewed} from './records';
import {isNegativeAmount} from './signedAmounts';
import {TransactionType, TRANSFER_RECORD_TYPES} from './transactionTypes';
import {TransferUtil} from './transferUtil';

const TONES = {
  game: {ground: 'bgColor', line: 'lineColor_01', amount: 'txtDarkColor'},
  outgoing: {ground: 'bgColor_02', line: 'lineColor_05', amount: 'txtRedColor'},
  incoming: {ground: 'bgColor_01', line: 'lineColor_01', amount: 'txtDarkColor'},
} as const;

/** What a row hands on with its record, for the record's detail. */
type RecordViewer = {userCode?: Code; avatarId?: Avatar; avatarImg?: Avatar};

type TransferCellProps<Row> = RecordViewer & {
  theme: ThemeKey;
  data: Row;
  userType?: Code;
  ParentLevel?: Code;
  callback?: (record: Row & RecordViewer) => void;
};

function toneOf(record: TransferRecord, amount: string) {
  // Credit that goes into a game is still the user's.
  if (sameCode(record.TransactionType, TransactionType.PlatformTransferIn)) return TONES.game;
  return isNegativeAmount(amount) ? TONES.outgoing : TONES.incoming;
}

function otherNickName(record: Viewed<TransferRecord>) {
  const {data} = record;
  if (!isPayee(record)) return data.ReceiverNickName;
  return data.PlatformCode === PLATFORM_TAG ? PLATFORM_NAME : data.PaymentNickName;
}

export function TransferCell<Row extends TransferRecord>(props: TransferCellProps<Row>) {
  useLocale();
  const {theme, data, avatarId, avatarImg, userCode, userType, ParentLevel, callback} = props;
  const palette = THEME_PALETTES[theme];
  const viewed = {data, userCode, userType};
  const amount = TransferUtil.getTransferAmount(viewed);
  const tone = toneOf(data, amount);
  const title = TransferUtil.getTransferType(data, userCode, userType, ParentLevel);
  const nickName = isOneOf(data.TransactionType, TRANSFER_RECORD_TYPES) && otherNickName(viewed);
  const kind = isCreditUser(userType) ? t('page.C_CreditScore') : balanceName(data.BalanceType);

  return (
    <MovementRow
      theme={theme}
      picture={
        <ImageWithPlaceholder
          source={TransferUtil.getTransferIcon({data, userCode, avatarId, avatarImg})}
          placeIcon={IMAGES.vq_image_load}
          style={roundPicture}
        />
      }
      title={nickName ? `${title}(${nickName})` : title}
      mark={<Text style={{fontSize: StyleConstants.textSmaller, color: palette.txtGrayColor}}>{kind}</Text>}
      markLabel={kind}
      date={data.TransactionDate || data.CreationDate}
      currency={isCreditUser(userType) ? undefined : data.Currency}
      amount={amount}
      amountColor={palette[tone.amount]}
      backgroundColor={palette[tone.ground]}
      lineColor={palette[tone.line]}
      onPress={() => callback?.({...data, userCode, avatarId, avatarImg})}
    />
  );
}
