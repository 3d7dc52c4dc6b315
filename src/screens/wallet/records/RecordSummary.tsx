import {StyleSheet, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import type {Absent, Amount} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {Note} from '@/components/money/Note';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {Transaction} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {rateText} from '../currencies/exchangeRules';
import {DetailRow} from './detailParts';
import {exchangeOf, hasFee, isOfType, type RecordView} from './detailRules';

/** The platform has no name for this type, and gives it no more than its head. */
const TWO_CURRENCIES = 66;

type SummaryProps = {theme: ThemeKey; record: Transaction};

/** With whom, what and how much. */
export function RecordSummary({theme, record, view}: SummaryProps & {view: RecordView}) {
  const {txtDarkColor, txtGrayColor, txtRedColor} = THEME_PALETTES[theme];
  const grey = {color: txtGrayColor};
  return (
    <View style={styles.summary}>
      {isOfType(record, TWO_CURRENCIES) && <TwoCurrencies theme={theme} />}
      <ImageWithPlaceholder source={view.icon} style={styles.icon} />
      {view.counterpart !== undefined && <Text style={[styles.counterpart, grey]}>{view.counterpart}</Text>}
      <Text style={[styles.title, {color: txtDarkColor}]}>{view.title}</Text>
      <View style={styles.sum}>
        {!!view.currency && <Text style={[styles.currency, grey]}>{view.currency}</Text>}
        <Text testID="record-amount" style={[styles.amount, {color: view.isLoss ? txtRedColor : txtDarkColor}]}>
          {view.amount}
        </Text>
      </View>
      {view.showsFee && <FeeLine theme={theme} fee={record.ServiceCharge} currency={record.Currency} />}
    </View>
  );
}

export function ExchangeRows({theme, record}: SummaryProps) {
  const {SourceCurrency, Currency, ExchangeRate} = record;
  const {given, base} = exchangeOf(record);
  const rate = rateText({MinFaceValue: base, SourceCurrency, ExchangeRate, TargetCurrency: Currency}, '≈');
  return (
    <>
      <DetailRow
        theme={theme}
        title={t('page.Wallet_Exchange_Amount')}
        value={`${SourceCurrency ?? ''} ${inFull(given, SourceCurrency)}`}
      />
      {hasFee(record) && (
        <View style={styles.exchangeFee}>
          <FeeLine theme={theme} fee={record.ServiceCharge} currency={SourceCurrency} />
        </View>
      )}
      <DetailRow theme={theme} title={t('page.Wallet_Rate')} value={rate} />
    </>
  );
}

function FeeLine({theme, fee, currency}: {theme: ThemeKey; fee: Amount | Absent; currency: string | Absent}) {
  return (
    <Note theme={theme} label={`(${t('page.Common_Charge02')}：${currency ?? ''} `} figure={inFull(fee, currency)}>
      )
    </Note>
  );
}

function TwoCurrencies({theme}: {theme: ThemeKey}) {
  const {bgColor, txtGrayColor} = THEME_PALETTES[theme];
  const dollars = (
    <View>
      <View style={[styles.icon, {backgroundColor: bgColor}]} />
      <Text style={[styles.counterpart, {color: txtGrayColor}]}>USD</Text>
    </View>
  );
  return (
    <View style={styles.currencies}>
      {dollars}
      <SvgIcon name={ICONS.vq_exchange} size={24} />
      {dollars}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: {alignItems: 'center', paddingHorizontal: StyleConstants.designSpace_Big, paddingBottom: 10},
  currencies: {width: 210, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  icon: {width: 65, height: 65, marginTop: 20, borderRadius: 32.5},
  counterpart: {marginTop: 10, textAlign: 'center', fontSize: StyleConstants.textSmall},
  title: {marginTop: 15, textAlign: 'center', fontSize: StyleConstants.textBig},
  sum: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 5, marginTop: 10},
  currency: {marginTop: 6, fontSize: StyleConstants.textMin},
  amount: {fontSize: StyleConstants.textMax},
  exchangeFee: {alignItems: 'flex-end', marginTop: 3, paddingHorizontal: StyleConstants.designSpace_Big},
});
