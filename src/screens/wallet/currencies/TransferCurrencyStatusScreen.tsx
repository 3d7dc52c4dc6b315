import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {ResultPage} from '@/components/page/ResultPage';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {cutText, rateText} from './exchangeRules';

export class TransferCurrencyStatusScreen extends BaseScreen<'transferCurrencyStatus'> {
  render() {
    const {theme, params} = this.props;
    const {SourceCurrency: source, TargetCurrency: target, ServiceCharge: fee} = params;
    return (
      <ResultPage
        theme={theme}
        title={t('page.Wallet_Exchange')}
        verdict={t('page.Common_Success')}
        currency={source}
        amount={totalInFull(params.SourceAmount, fee, source)}
        notes={[
          `≈ ${target} ${cutText(params.TargetAmount, target)}`,
          `${t('page.Wallet_Rate')}：${rateText(params, '≈')}`,
        ]}
        fee={{label: `${t('page.Common_Charge02')}：${source} `, amount: inFull(fee, source)}}
        lines={[
          `${t('page.Transfer_Id')}：${params.FlowNumber ?? ''}`,
          `${t('page.Common_Time')}：${params.Date ?? ''}`,
        ]}
        onDone={() => this.navBackTo('walletCurrency')}
      />
    );
  }
}
