import {formatNumberForUser} from '@/components/money/numberUtil';
import {ResultPage} from '@/components/page/ResultPage';
import {HighlightedText} from '@/components/rows/HighlightedText';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {fillText, t} from '@/i18n';
import {changeTitle} from '../creditRules';

export class CreditTransferResultScreen extends BaseScreen<'C_TransferResult'> {
  render() {
    const {theme, params} = this.props;
    const {type, FullName, Amount, FlowNumber, DateTime} = params;
    const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const sentence = t(type === CREDIT_CHANGES.topUp ? 'page.C_In_Success' : 'page.C_Out_Success');
    return (
      <ResultPage
        isSpread
        theme={theme}
        title={changeTitle(type)}
        verdict={t('page.Common_Success')}
        sentence={
          <HighlightedText
            text={fillText(sentence, {VQ_REAL_NAME: FullName})}
            words={FullName}
            color={txtDarkColor}
            style={{color: txtGrayColor}}
          />
        }
        amount={formatNumberForUser(Amount, false)}
        lines={[`${t('page.Transfer_Id')}: ${FlowNumber ?? ''}`, `${t('page.Common_Time')}: ${DateTime ?? ''}`]}
        onDone={() => this.navBack()}
      />
    );
  }
}
