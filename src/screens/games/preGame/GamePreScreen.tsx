import {Image, StyleSheet} from 'react-native';
import {FromDraft} from '@/components/form/Draft';
import type {Amount} from '@/components/money/amount';
import {MoneyInput} from '@/components/money/MoneyInput';
import {accountSettings} from '@/core/database/accountSettings';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {GameAssets} from '@/core/look/gameAssets';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import type {PageName} from '@/core/navigation/pages';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import {t, type TextKey} from '@/i18n';
import {GAME_LANGUAGE} from '../gameLanguage';
import {textOf, totalOf} from './amountModel';
import {BasePreGame, type PreGameRules} from './BasePreGame';
import {OpenMethodSelector} from './OpenMethodSelector';
import type {PlatformOffer} from './platformOffer';
import {BalanceBox, BalanceLine, RewardRow, TurnoverRow} from './preGameParts';
import {QuickAmountButtons} from './QuickAmountButtons';

const CASH_RULES: PreGameRules = {
  isCredit: false,
  balanceLanguage: GAME_LANGUAGE.balance,
  loginLanguage: GAME_LANGUAGE.login,
  unavailable: ['E136', 'E174'],
  marks: ['gameScreen', 'browser', 'app'],
};

/** Tablets have the modes of phones. */
const PHONE = 1;
const MOST_DIGITS = 20;

export class GamePreScreen extends BasePreGame {
  protected get rules() {
    return CASH_RULES;
  }

  private get modes() {
    const {params, Currency} = this.props;
    return GameAssets.getGameMethod(
      params.PlatformCode,
      PHONE,
      Currency,
      this.readState().app.PlatfromOpenMethodConfig,
    );
  }

  protected firstMode() {
    const {params, Currency} = this.props;
    const stored = accountSettings.getUserGameMethod(this.readState().user.UserId, params.PlatformCode, Currency);
    return this.modes.find((mode) => mode === stored) ?? this.modes[0] ?? '';
  }

  protected rememberMode() {
    if (this.modes.length < 2) return;
    const {params, Currency} = this.props;
    accountSettings.setUserGameMethod(
      this.readState().user.UserId,
      this.state.selectValue,
      params.PlatformCode,
      Currency,
    );
  }

  private handleMode = (selectValue: string) => this.setState({selectValue});

  private handleWallet = () => this.navPush('wallet', {});

  private handleReturn = (from: PageName) => from === 'wallet' && this.startOver();

  protected renderBody(offer: PlatformOffer) {
    const {theme, Currency} = this.props;
    const {selectValue} = this.state;
    const {modes} = this;
    const isSingleWallet = this.isSingleWallet(offer);
    const funds = this.fundsOf(offer);
    const line = (label: TextKey, amount: Amount | undefined) => ({
      theme,
      label: `${t(label)} (${Currency})`,
      value: this.writeBalance(amount, offer),
    });
    const wallet = (
      <DebouncedTouchable aria-label={t('page.Wallet')} activeOpacity={0.8} onPress={this.handleWallet}>
        <Image source={IMAGES.vq_game_charge} style={styles.wallet} />
      </DebouncedTouchable>
    );
    return (
      <>
        <ReturnWatcher routeName="gamePre" onReturn={this.handleReturn} />
        <RewardRow theme={theme} offer={offer} writeRate={String} />
        <BalanceBox theme={theme} beside={wallet}>
          <BalanceLine {...line('page.Common_Balance_Cash', funds.Balance)} />
          {funds.IsReward && <BalanceLine {...line('page.Common_Balance_Chips', funds.RewardBalance)} />}
          <FromDraft of={this.amount} pick={(entry) => totalOf(entry, funds)}>
            {(total) => <BalanceLine {...line('page.Game_In_Amount', total)} isTotal />}
          </FromDraft>
        </BalanceBox>
        {this.renderAgreement(offer)}
        {modes.length > 1 && (
          <OpenMethodSelector theme={theme} methods={modes} selectValue={selectValue} callback={this.handleMode} />
        )}
        {isSingleWallet && (
          <Text style={[CommonStyles.info_tip(theme, true), styles.tip]}>{t('page.GameAmountTips')}</Text>
        )}
        <FromDraft of={this.amount} pick={(entry) => textOf(entry, funds)}>
          {(text) => (
            <MoneyInput
              {...this.amountRules(funds)}
              theme={theme}
              currency={Currency}
              showDelete
              disabled={isSingleWallet}
              maxLength={MOST_DIGITS}
              defaultValue={text}
              style={styles.amount}
            />
          )}
        </FromDraft>
        <QuickAmountButtons
          theme={theme}
          currency={Currency}
          disabled={isSingleWallet}
          callback={this.handleQuickAmount}
        />
        {this.renderMainButton(offer)}
        <TurnoverRow theme={theme} offer={offer} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  wallet: {width: 40, height: 40},
  tip: {textAlign: 'center'},
  amount: {marginTop: 10},
});
