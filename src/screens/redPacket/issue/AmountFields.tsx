import {useCallback, useMemo, useState, useSyncExternalStore, type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {digitLimitOf, exact, isAbsent, plainAmount} from '@/components/money/amount';
import {allButFee} from '@/components/money/feeLines';
import {asTyped, inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import {isBeyond} from '@/domain/payment/largeAmount';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {fillText, t} from '@/i18n';
import {CountField} from '../CountField';
import {PacketButton} from '../PacketButton';
import {PACKET_COLOURS} from '../packetColours';
import {isLucky, totalOf, type Kind} from '../packetKinds';
import {canSend, ceilingOf, type AngPaoSetting} from './issueRules';

const LONGEST_COUNT = 14;

export type IssueTerms = {
  theme: ThemeKey;
  kind: Kind;
  Currency: string;
  /** Always that of `Currency`. */
  setting: AngPaoSetting;
  /** Another one empties what has been typed. */
  round: number;
  /** Also called for the same currency, whose settings are then read again. */
  onCurrency: (currency: string) => void;
  /** The empty text takes the notice away. */
  onNotice: (text: string) => void;
};

type AmountFieldsProps = IssueTerms & {
  onCountFocus: () => void;
  onSend: (count: string, amount: string) => void;
  /** Stands between the balance and the total. */
  children: ReactElement;
};

/** All of the form that changes with the count and the amount, so that a key draws nothing else. */
export function AmountFields(props: AmountFieldsProps) {
  const {theme, kind, Currency, setting, round, onCurrency, onNotice} = props;
  const empty = () => new Draft({round, count: '', amount: ''});
  const [typed, setTyped] = useState(empty);
  if (typed.value.round !== round) setTyped(empty);
  const {count, amount} = useSyncExternalStore(typed.listen, () => typed.value);
  const {txtGrayColor, txtDarkColor} = THEME_PALETTES[theme];
  const least = setting.Setting?.MinAmount;
  const total = totalOf({kind, count, amount});

  const changeCount = useCallback(
    (text: string) => {
      const {count, amount} = typed.value;
      const most = ceilingOf(kind, text, setting);
      // More shares leave less for each. What a smaller balance no longer covered before stays as it was typed.
      const isCut = isBeyond(most, amount) && !isBeyond(ceilingOf(kind, count, setting), amount);
      typed.update({count: text, amount: isCut ? (MoneyFormat.formatMoneyUpload(most, Currency) ?? '') : amount});
      onNotice(setting.Setting ? RedPacketUtil.checkNumberLimit(text, setting.Setting) : '');
    },
    [typed, onNotice, kind, Currency, setting],
  );

  function changeAmount(text: string) {
    typed.update({amount: plainAmount(text)});
    onNotice('');
  }

  const chip = useMemo(
    () => <CurrencyMenuChip theme={theme} currency={Currency} onSelect={onCurrency} />,
    [theme, Currency, onCurrency],
  );
  const {CashBalance: balance, ServiceCharge} = setting;
  const isReady = ({count, amount}: typeof typed.value) =>
    isAbsent(balance) || (canSend(count, amount, Currency) && !isBeyond(balance, totalOf({kind, count, amount})));
  const send = () => isReady(typed.value) && props.onSend(typed.value.count, typed.value.amount);
  function takeAll() {
    if (isAbsent(balance)) return onCurrency(Currency);
    changeAmount(MoneyFormat.formatMoneyUpload(allButFee({balance, currency: Currency, ServiceCharge}), Currency));
  }

  return (
    <>
      <CountField
        key={`count-${round}`}
        theme={theme}
        title={t('page.AngPao_Number')}
        placeholder={t('page.AngPao_Number_Input')}
        maxLength={LONGEST_COUNT}
        onFocus={props.onCountFocus}
        onChangeText={changeCount}
      />
      <MoneyInput
        key={`amount-${round}`}
        theme={theme}
        title={t(isLucky(kind) ? 'page.Wallet_Amount_Total' : 'page.Common_Amount_One')}
        currency={Currency}
        showCurrency={false}
        maxAmount={ceilingOf(kind, count, setting)}
        maxLength={digitLimitOf(Currency)}
        placeholder={
          exact(least).gt(0) ? fillText(t('page.AngPao_Send_Min'), {$VALUE$: inFull(least, Currency)}) : undefined
        }
        defaultValue={exact(amount).gt(0) ? asTyped(amount, Currency) : ''}
        moreDetail={chip}
        right={isLucky(kind) && <AllButton theme={theme} onPress={takeAll} />}
        style={styles.amount}
        onChangeText={changeAmount}
      />
      <Text style={[styles.balance, {color: txtGrayColor}]}>
        {`${t('page.Wallet_Balance')}：${Currency} `}
        <Text style={{color: txtDarkColor}}>{inFull(balance, Currency)}</Text>
      </Text>
      <ShortageNote theme={theme} isShort={isBeyond(balance, total)} style={styles.shortage} />
      <View style={CommonStyles.line_8(theme)} />
      {props.children}
      <Text style={[styles.total, {color: txtGrayColor}]}>
        {t('page.Wallet_Amount_Total')}
        <Text style={[styles.sum, {color: txtDarkColor}]}>{` ${Currency} ${inFull(total, Currency)}`}</Text>
      </Text>
      <PacketButton title={t('page.RedBag_Send')} isActive={isReady(typed.value)} style={styles.send} onPress={send} />
    </>
  );
}

function AllButton({theme, onPress}: {theme: ThemeKey; onPress: () => void}) {
  return (
    <>
      <View style={[styles.divider, {backgroundColor: THEME_PALETTES[theme].lineColor_01}]} />
      <DebouncedTouchable style={styles.all} onPress={() => onPress()}>
        <Text style={styles.allTitle}>All</Text>
      </DebouncedTouchable>
    </>
  );
}

const inset = StyleConstants.designSpace_Big;

const styles = StyleSheet.create({
  amount: {paddingHorizontal: inset},
  divider: {width: 1, height: 20},
  all: {height: 44, justifyContent: 'center', paddingLeft: inset},
  allTitle: {fontSize: StyleConstants.textBig, color: PACKET_COLOURS.red, textDecorationLine: 'underline'},
  balance: {marginHorizontal: inset, marginVertical: 12, fontSize: StyleConstants.textSmall},
  shortage: {marginHorizontal: inset, marginBottom: 12},
  total: {marginHorizontal: inset, marginTop: 28, fontSize: StyleConstants.textSmall, textAlign: 'center'},
  sum: {fontSize: 20},
  send: {marginHorizontal: inset, marginTop: 16},
});
