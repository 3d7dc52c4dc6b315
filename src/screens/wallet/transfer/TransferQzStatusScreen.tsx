import {ResultPage} from '@/components/page/ResultPage';
import {DateUtil} from '@/core/basics/dateUtil';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {kioskPlayerText} from './kioskPlayer';

export class TransferQzStatusScreen extends BaseScreen<'transferQzStatus'> {
  render() {
    const {theme, params} = this.props;
    return (
      <ResultPage
        theme={theme}
        title={t('page.Scan_TopUp')}
        verdict={t('page.C_Score_Success')}
        sentence={kioskPlayerText(params, ':')}
        currency={params.Currency}
        amount={params.CashIn}
        lines={[
          `${t('page.Transfer_Id')}：${params.FlowNumber ?? ''}`,
          `${t('page.Common_Time')}：${DateUtil.serverDateFormat(params.Date)}`,
        ]}
        onDone={() => this.navToTop()}
      />
    );
  }
}
