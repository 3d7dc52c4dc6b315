/*
 * Draws the part of a card below its head line. `MessageBody` looks up a component by the
 * message's kind and passes it the parsed message with the reader's settings; the component takes
 * its wording from `billNotices` and `systemMessageUtil` and lays it out with the pieces of
 * `cardParts`. Nothing here handles a press: the card's own touchable lies around the whole body,
 * so an arrow is a mere sign.
 */
import type {ComponentType, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {balanceName} from '@/components/transactions/balanceName';
import {getStatusIcon} from '@/components/transactions/orderStatus';
import {isCreditUser} from '@/components/transactions/records';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {amountText, billLine, shownAmount} from './billNotices';
import {Arrow, CARD_INSET, CardAmount, cardStyles, CardText, NoticePreview, StatusPicture, ThinLine} from './cardParts';
import {MessageType, textOf, type MessageKind, type ParsedMessage} from './systemMessage';
import {isRefusal, orderStatusText, outcomeOf, SystemMessageUtil} from './systemMessageUtil';

type BodyProps = ParsedMessage & {theme: ThemeKey; userType?: number; offersPasswordChange?: boolean};

function FriendBody({theme, type, extras}: BodyProps) {
  // A reply counts as accepted unless it is a refusal, the same test that picks its sentence, so
  // picture and words agree.
  const answer = isRefusal(extras) ? IMAGES.vq_status_fail : IMAGES.vq_status_success;
  // `AvatarId` steps in when `AvatarImg` is missing, empty or 0. The status picture has no label,
  // as the detail beside it already tells the answer.
  return (
    <View style={[cardStyles.block, cardStyles.row]}>
      <BadgedAvatar avatarId={extras.AvatarImg || extras.AvatarId} size={40} />
      <View style={cardStyles.wide}>
        <CardText theme={theme}>{extras.FullName}</CardText>
        <CardText theme={theme} look="faint" numberOfLines={2}>
          {SystemMessageUtil.getSystemDetail(type, extras)}
        </CardText>
      </View>
      {type === MessageType.friendReply && <StatusPicture source={answer} />}
    </View>
  );
}

function TransactionBody({theme, extras, userType}: BodyProps) {
  // The currency goes into the format even when the reader will not see it, since it decides the
  // decimals: -5000 in IDR reads -5,000, while 0 in MYR reads 0.00.
  const amount = amountText(shownAmount(extras), extras.Currency);
  const currency = isCreditUser(userType) ? '' : textOf(extras.Currency);
  // The minus is looked for in the finished text, after a settlement's sign was turned: a booked
  // 100 shows as -100.00, in red.
  return (
    <View style={styles.centred}>
      <CardText theme={theme} look="faint" style={styles.caption}>
        {billLine(extras)}
      </CardText>
      <CardAmount theme={theme} amount={amount} currency={currency} isLoss={amount.includes('-')} />
    </View>
  );
}

function Band({theme, text, children}: {theme: ThemeKey; text: string; children: ReactNode}) {
  return (
    <View style={[cardStyles.band, cardStyles.row]}>
      <CardText theme={theme} numberOfLines={2} style={cardStyles.wide}>
        {text}
      </CardText>
      {children}
    </View>
  );
}

function OrderBody({theme, extras}: BodyProps) {
  const picture = getStatusIcon(extras.TransactionType, extras.TransactionMethod, extras.Status);
  return (
    <Band theme={theme} text={SystemMessageUtil.getSystemDetailTitle(extras)}>
      <StatusPicture source={picture} label={orderStatusText(extras)} />
    </Band>
  );
}

function OutcomeBody({theme, type, extras}: BodyProps) {
  // The text depends on the message type but the outcome on the push type. For a push type without
  // outcomes the band holds its text alone.
  const outcome = outcomeOf(extras);
  return (
    <Band theme={theme} text={SystemMessageUtil.getSystemDetail(type, extras)}>
      {outcome && <StatusPicture source={outcome.picture} label={t(outcome.label)} />}
    </Band>
  );
}

function FrequentLoginsBody({theme, extras, offersPasswordChange}: BodyProps) {
  const {txtRedColor, txtGrayColor} = THEME_PALETTES[theme];
  const fact = (label: string, value: ReactNode) => (
    <CardText theme={theme} numberOfLines={0}>
      <Text style={{color: txtGrayColor}}>{label}：</Text>
      {value}
    </CardText>
  );
  return (
    <>
      <View style={cardStyles.block}>
        <CardText theme={theme} numberOfLines={0}>
          <Text style={{color: txtRedColor}}>{`[${t('page.System_Frequent_Logins')}]  `}</Text>
          {t('page.System_Frequent_Logins_Tips')}
        </CardText>
        {fact(t('page.Login_Time'), extras.LoginTime)}
        {fact(t('page.Login_Device'), extras.DeviceModel)}
      </View>
      {offersPasswordChange && (
        <>
          <ThinLine theme={theme} />
          <Band theme={theme} text={t('page.Common_Edit_PassWord')}>
            <Arrow theme={theme} />
          </Band>
        </>
      )}
    </>
  );
}

/**
 * Reads `Amount`, which is formatted as it comes with no sign turned, and shows the currency to
 * credit users too.
 */
function RewardBody({theme, extras}: BodyProps) {
  return (
    <View style={styles.centred}>
      <CardText theme={theme} look="faint" numberOfLines={2} style={styles.caption}>
        {t('page.AngPao_System_Reward_Tip')}
        <Text style={styles.bold}>{` (${balanceName(extras.BalanceType)})`}</Text>
      </CardText>
      <View style={cardStyles.row}>
        <CardAmount
          theme={theme}
          amount={amountText(extras.Amount, extras.Currency)}
          currency={textOf(extras.Currency)}
        />
        <Arrow theme={theme} />
      </View>
    </View>
  );
}

/**
 * `Content` is the text here; the notice under a reward shows `Summary` instead.
 */
function NoticeBody({theme, extras}: BodyProps) {
  return <NoticePreview theme={theme} title={textOf(extras.Title)} text={textOf(extras.Content)} />;
}

function ServiceBody({theme}: BodyProps) {
  return (
    <CardText theme={theme} look="large" numberOfLines={0} style={cardStyles.block}>
      {t('page.Common_Push_Service_Message')}
    </CardText>
  );
}

/**
 * The `Record` type demands an entry for each kind, so a new kind does not compile until it has a
 * body.
 */
const BODIES: Record<MessageKind, ComponentType<BodyProps>> = {
  friendRequest: FriendBody,
  friendReply: FriendBody,
  transaction: TransactionBody,
  order: OrderBody,
  realNameResult: OutcomeBody,
  groupApplication: OutcomeBody,
  frequentLogins: FrequentLoginsBody,
  reward: RewardBody,
  platformNotice: NoticeBody,
  serviceReply: ServiceBody,
};

/** What a card shows below its head line. */
export function MessageBody({kind, ...props}: BodyProps & {kind: MessageKind}) {
  // The capital letter matters: JSX would take a lower-case name for a built-in element.
  const Body = BODIES[kind];
  return <Body {...props} />;
}

const styles = StyleSheet.create({
  centred: {height: 106, alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: CARD_INSET},
  caption: {maxWidth: '100%', textAlign: 'center'},
  bold: {fontWeight: 'bold'},
});
