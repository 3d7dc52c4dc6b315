import {Image, StyleSheet, View} from 'react-native';
import type {Absent, Amount} from '@/components/money/amount';
import {HIDDEN_AMOUNT} from '@/components/money/amountTexts';
import {inFull} from '@/components/money/moneyFormat';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {DOLLARS, type WalletBalances} from './currencyWallets';
import {cutText} from './exchangeRules';

type CurrencyCardProps = {
  theme: ThemeKey;
  wallet: WalletBalances;
  isMain: boolean;
  showMoney: boolean;
  /** Without it there is no button. */
  onExchange?: () => void;
};

/** One wallet's cash and chips, and what they are worth in dollars. */
export function CurrencyCard({theme, wallet, isMain, showMoney, onExchange}: CurrencyCardProps) {
  const {bgColor_01, txtDarkColor, txtGrayColor, themeColor, secondaryColor} = THEME_PALETTES[theme];
  const {Currency} = wallet;
  const isDollars = Currency === DOLLARS;
  const exchange = t('page.Wallet_Exchange');
  const line = (label: string, amount: Amount | Absent, inDollars: Amount | Absent) => (
    <View style={styles.line}>
      <Text style={[styles.label, {color: txtGrayColor}]}>{label}</Text>
      <View style={styles.figures}>
        <Text style={[styles.amount, {color: txtDarkColor}]}>
          {showMoney ? cutText(amount, Currency) : HIDDEN_AMOUNT}
        </Text>
        {!isDollars && (
          <Text style={[styles.worth, {color: txtGrayColor}]}>
            {`(${showMoney ? `${DOLLARS} ${inFull(inDollars, DOLLARS)}` : HIDDEN_AMOUNT})`}
          </Text>
        )}
      </View>
    </View>
  );

  return (
    <View
      testID={`wallet-${Currency}`}
      style={[styles.card, {height: isDollars ? 116 : 152, backgroundColor: bgColor_01}]}
    >
      {isMain && <Image aria-hidden testID="main-currency" source={IMAGES.vq_currency_main} style={styles.badge} />}
      <View style={styles.head}>
        <Image aria-hidden source={BrandAssets.getCurrencyIcon(Currency)} style={styles.flag} />
        <Text style={[styles.code, {color: txtDarkColor}]}>{Currency}</Text>
        {onExchange && (
          <DebouncedTouchable
            aria-label={`${exchange} ${Currency}`}
            hitSlop={8}
            style={[styles.button, {backgroundColor: secondaryColor}]}
            onPress={() => onExchange()}
          >
            <Text style={[styles.buttonTitle, {color: themeColor}]}>{exchange}</Text>
          </DebouncedTouchable>
        )}
      </View>
      {line(t('page.Common_Cash'), wallet.CashBalance, wallet.ConvertCashBalance)}
      {line(t('page.Common_Chips'), wallet.RewardBalance, wallet.ConvertRewardBalance)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {justifyContent: 'space-between', paddingHorizontal: 15, paddingVertical: 12},
  badge: {position: 'absolute', top: 0, left: 0, width: 24, height: 24},
  head: {height: 32, flexDirection: 'row', alignItems: 'center', gap: 8},
  flag: {width: 24, height: 24, borderRadius: 12},
  code: {flex: 1, fontSize: StyleConstants.textBig, fontWeight: '500'},
  button: {height: 28, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 14},
  buttonTitle: {fontSize: StyleConstants.textSmall},
  line: {flexDirection: 'row', justifyContent: 'space-between'},
  label: {fontSize: StyleConstants.textSmall, lineHeight: 22},
  figures: {alignItems: 'flex-end'},
  amount: {fontSize: StyleConstants.textBig, lineHeight: 22},
  worth: {fontSize: StyleConstants.textMin, lineHeight: 18},
});
