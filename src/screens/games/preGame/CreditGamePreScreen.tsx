import {StyleSheet, View} from 'react-native';
import {FromDraft} from '@/components/form/Draft';
import {cutTo} from '@/components/money/amount';
import {MoneyInput} from '@/components/money/MoneyInput';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {GAME_LANGUAGE} from '../gameLanguage';
import {textOf, totalOf} from './amountModel';
import {BasePreGame, type PreGameRules} from './BasePreGame';
import type {PlatformOffer} from './platformOffer';
import {BalanceBox, BalanceLine, RewardRow, TurnoverRow} from './preGameParts';
import {QuickAmountButtons} from './QuickAmountButtons';

const CREDIT_RULES: PreGameRules = {
  isCredit: true,
  balanceLanguage: GAME_LANGUAGE.credit,
  loginLanguage: GAME_LANGUAGE.credit,
  unavailable: [],
  marks: ['app'],
};

/** A rate is no amount: it keeps its decimals in a currency that has none. */
const inHundredths = (percent: number) => cutTo(percent, 2);

export class CreditGamePreScreen extends BasePreGame {
  protected get rules() {
    return CREDIT_RULES;
  }

  protected renderBody(offer: PlatformOffer) {
    const {theme, Currency} = this.props;
    const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const funds = this.fundsOf(offer);
    return (
      <>
        <RewardRow theme={theme} offer={offer} writeRate={inHundredths} />
        <View style={styles.head}>
          <Text style={[styles.title, {color: txtDarkColor}]}>{t('page.Game_In_Amount')}</Text>
          <Text style={[styles.total, {color: txtGrayColor}]}>
            {t('page.Game_Total')}:{' '}
            <FromDraft of={this.amount} pick={(entry) => totalOf(entry, funds)}>
              {(total) => this.writeBalance(total, offer)}
            </FromDraft>
          </Text>
        </View>
        {this.renderAgreement(offer)}
        <FromDraft of={this.amount} pick={(entry) => textOf(entry, funds)}>
          {(text) => <MoneyInput {...this.amountRules(funds)} theme={theme} defaultValue={text} />}
        </FromDraft>
        <QuickAmountButtons theme={theme} currency={Currency} callback={this.handleQuickAmount} />
        {this.renderMainButton(offer)}
        <BalanceBox theme={theme}>
          <BalanceLine theme={theme} label={t('page.C_CreditScore')} value={this.writeBalance(funds.Balance, offer)} />
          {funds.IsReward && (
            <BalanceLine
              theme={theme}
              label={t('page.Common_Balance_Chips')}
              value={this.writeBalance(funds.RewardBalance, offer)}
            />
          )}
        </BalanceBox>
        <TurnoverRow theme={theme} offer={offer} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 10,
    marginTop: 15,
    marginHorizontal: 10,
  },
  title: {fontSize: StyleConstants.textBig},
  total: {flexShrink: 1, fontSize: StyleConstants.textSmall},
});
