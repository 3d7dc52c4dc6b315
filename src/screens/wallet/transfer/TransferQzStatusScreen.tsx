import {ResultPage} from '@/components/page/ResultPage';
import {DateUtil} from '@/core/basics/dateUtil';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Sparse} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {kioskPlayerText, type KioskPlayer} from './kioskPlayer';

export type CashInReceipt = Sparse<{FlowNumber: string; Date: string}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    transferQzStatus: CashInReceipt & KioskPlayer & {CashIn: string; Currency?: string | null};
  }
}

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
