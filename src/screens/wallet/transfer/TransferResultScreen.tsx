import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {ResultPage} from '@/components/page/ResultPage';
import {DateUtil} from '@/core/basics/dateUtil';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t, Translator} from '@/i18n';

const sentenceFor = (name: string) =>
  Translator.locale === 'en'
    ? `The transfer to ${name} has been successful`
    : `${t('page.Transfer_To')} ${name} ${t('page.Common_Success')}`;

export class TransferResultScreen extends BaseScreen<'transferResult'> {
  render() {
    const {NickName, Currency, Amount: amount, ServiceCharge: fee, FlowNumber, Date: date} = this.props.params;
    return (
      <ResultPage
        theme={this.props.theme}
        title={t('page.Transfer')}
        verdict={t('page.Common_Success')}
        sentence={NickName && sentenceFor(NickName)}
        currency={Currency}
        amount={totalInFull(amount, fee, Currency)}
        fee={{label: `${t('page.Common_Charge02')}:  ${Currency} `, amount: inFull(fee, Currency)}}
        lines={[
          `${t('page.Transfer_Id')}: ${FlowNumber ?? ''}`,
          `${t('page.Common_Time')}: ${DateUtil.serverDateFormat(date)}`,
        ]}
        onDone={() => this.navPop()}
      />
    );
  }
}
