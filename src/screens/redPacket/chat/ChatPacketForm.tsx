import {memo, useCallback, useRef, useState, useSyncExternalStore} from 'react';
import {StyleSheet} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {InputField} from '@/components/form/InputField';
import {SegmentSwitch} from '@/components/form/SegmentSwitch';
import {exact, isSameAmount, plainAmount, type Amount} from '@/components/money/amount';
import {MoneyInput} from '@/components/money/MoneyInput';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {PageScroller} from '@/components/page/PageScroller';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import type {OpenChat} from '@/core/chat/chatRow';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {partnerName} from '@/domain/chat/partner';
import {isBeyond} from '@/domain/payment/largeAmount';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {fillText, t} from '@/i18n';
import {CountField, FieldStyles} from '../CountField';
import {PacketButton} from '../PacketButton';
import {isLucky, KINDS_IN_ORDER, PacketKind} from '../packetKinds';
import {canSend, isTooMany, messageOf, totalText, type ChatDraft, type ChatTerms, type Figures} from './chatFormRules';

const LONGEST_GREETING = 15;

/** Another `round` empties the fields. */
type Typed = Figures & {edited: 'count' | 'amount'; round: number};

const FOR_A_GROUP: Typed = {kind: PacketKind.lucky, count: '', amount: '', edited: 'count', round: 0};
const FOR_ONE: Typed = {...FOR_A_GROUP, kind: PacketKind.regular, count: '1'};

type ChatPacketFormProps = ChatTerms & {
  theme: ThemeKey;
  membersNum?: number;
  /** The one who gets it, if it is not for a group. */
  payee?: OpenChat;
  /** The amount field takes no more. */
  ceiling?: Amount | null;
  onAmountChange: () => void;
  onSend: (draft: ChatDraft) => void;
};

/** For a group it also asks for the kind of packet and the number of shares. */
export function ChatPacketForm({
  theme,
  membersNum,
  payee,
  ceiling,
  onAmountChange,
  onSend,
  ...terms
}: ChatPacketFormProps) {
  const {isGroup, currency, config} = terms;
  const [typed] = useState(() => new Draft(isGroup ? FOR_A_GROUP : FOR_ONE));
  const figures = useSyncExternalStore(typed.listen, () => typed.value);
  const greeting = useRef('');
  const {txtCashColor, txtRedColor} = THEME_PALETTES[theme];
  const {kind, count, amount, round} = figures;
  const message = messageOf(figures, terms, figures.edited);
  const isEach = isGroup && !isLucky(kind);

  const changeKind = useCallback(
    (index: 0 | 1) => typed.set({...FOR_A_GROUP, kind: KINDS_IN_ORDER[index], round: typed.value.round + 1}),
    [typed],
  );
  const changeCount = useCallback((count: string) => typed.update({count, edited: 'count'}), [typed]);
  const keepGreeting = useCallback((text: string) => void (greeting.current = text), []);

  function changeAmount(text: string) {
    const next = plainAmount(text);
    if (!isSameAmount(next, typed.value.amount)) onAmountChange();
    typed.update({amount: next, edited: 'amount'});
  }

  const isReady = (draft: Figures) => canSend(draft, terms) && !isBeyond(ceiling, draft.amount);
  function send() {
    const {kind, count, amount} = typed.value;
    if (isReady(typed.value)) onSend({kind, count, amount, greeting: greeting.current});
  }

  return (
    <>
      {!!message && <NoticeBar theme={theme} type="error" detail={message} />}
      <PageScroller automaticallyAdjustKeyboardInsets contentContainerStyle={styles.form}>
        {isGroup && (
          <GroupFields
            theme={theme}
            membersNum={membersNum}
            round={round}
            isTooMany={isTooMany(figures, terms)}
            onKind={changeKind}
            onCount={changeCount}
          />
        )}
        {payee && <PayeeRow theme={theme} payee={payee} />}
        <GreetingField theme={theme} canDelete={isGroup} onChange={keepGreeting} />
        <MoneyInput
          key={round}
          theme={theme}
          title={t(isEach ? 'page.Common_Amount_One' : 'page.Common_Amount')}
          currency={currency}
          maxAmount={ceiling}
          style={styles.amount}
          onChangeText={changeAmount}
        />
        {isEach && exact(amount).times(exact(count)).gt(0) && (
          <Text
            style={[styles.total, {color: txtCashColor}]}
          >{`${t('page.Game_Total')}：${totalText(figures, currency)}`}</Text>
        )}
        <ShortageNote theme={theme} isShort={isBeyond(ceiling, amount)} style={styles.shortage} />
        <PacketButton
          title={t('page.RedBag_Send_Out')}
          color={txtRedColor}
          isActive={isReady(figures)}
          style={styles.send}
          onPress={send}
        />
        {!!config?.ExpirationDay && (
          <Text style={[CommonStyles.info_tip(theme), styles.centred]}>
            {fillText(t('page.RedBag_Expire_Tip'), {REG_BAG_TIME: 24 * config.ExpirationDay})}
          </Text>
        )}
      </PageScroller>
    </>
  );
}

function PayeeRow({theme, payee}: {theme: ThemeKey; payee: OpenChat}) {
  return (
    <>
      {/* Anybody may write under a friend's name. */}
      {payee.isReferrer === 1 && <NoticeBar theme={theme} type="referrer" detail={t('page.Player_No_Friend')} />}
      <InputField
        isText
        isDark
        theme={theme}
        title={t('page.Transfer_Payee')}
        defaultValue={partnerName(payee)}
        style={FieldStyles.row}
        titleStyle={FieldStyles.title}
        inputStyle={FieldStyles.input}
      />
    </>
  );
}

type GroupFieldsProps = Pick<ChatPacketFormProps & Typed, 'theme' | 'membersNum' | 'round'> & {
  isTooMany: boolean;
  onKind: (index: 0 | 1) => void;
  onCount: (count: string) => void;
};

const GroupFields = memo(function GroupFields({theme, membersNum, round, onKind, onCount, ...count}: GroupFieldsProps) {
  return (
    <>
      <SegmentSwitch theme={theme} selArr={[t('page.RedBag_Lucky'), t('page.ReBag_Normal')]} callback={onKind} />
      <CountField
        key={round}
        {...count}
        theme={theme}
        title={t('page.RedBag_Number')}
        placeholder={t('page.RedBag_Number_Input')}
        isInt
        maxNumber={membersNum}
        hasLine={false}
        onChangeText={onCount}
      />
      <NoticeBar
        theme={theme}
        space={StyleConstants.designSpace_Big}
        detail={fillText(t('page.RedBag_Group_Number'), {GROUP_NUMBER: membersNum ?? 0})}
      />
    </>
  );
});

type GreetingFieldProps = {theme: ThemeKey; canDelete: boolean; onChange: (greeting: string) => void};

const GreetingField = memo(function GreetingField({theme, canDelete, onChange}: GreetingFieldProps) {
  // At the right edge iOS hides a typed blank until a letter follows it.
  const [isCentred, setCentred] = useState(false);
  return (
    <InputField
      theme={theme}
      title={t('page.RedBag_Name')}
      placeholder={ChatMessageHelper.getRedBagDefault()}
      maxLength={LONGEST_GREETING}
      canDelete={canDelete}
      style={FieldStyles.row}
      titleStyle={FieldStyles.title}
      inputStyle={isCentred ? styles.centred : FieldStyles.input}
      onFocus={() => setCentred(DeviceInfo.deviceOS === 'ios')}
      onBlur={() => setCentred(false)}
      onChangeText={onChange}
    />
  );
});

const inset = StyleConstants.designSpace_Big;

const styles = StyleSheet.create({
  form: {paddingBottom: 24},
  amount: {paddingHorizontal: inset},
  total: {marginHorizontal: inset, marginTop: 12, fontSize: StyleConstants.textNormal},
  shortage: {marginHorizontal: inset, marginTop: 12},
  send: {marginHorizontal: inset, marginTop: 32},
  centred: {textAlign: 'center'},
});
