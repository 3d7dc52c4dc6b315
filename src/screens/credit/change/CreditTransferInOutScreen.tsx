import {CreditFigures, pointsAndChips} from '@/components/money/CreditFigures';
import {formatNumberForUser} from '@/components/money/numberUtil';
import type {RootState} from '@/core/store/state';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {REFUSED, type Refusals} from '@/domain/payment/refusals';
import {t, Translator} from '@/i18n';
import type {CreditInfo, OpenedPlayer} from '../creditCalls';
import {CeilingNote} from '../creditParts';
import {changeTitle, shownName} from '../creditRules';
import {BaseCreditChange, type Change} from './BaseCreditChange';

declare module '@/core/navigation/params' {
  interface RouteParams {
    C_TransferInOut: OpenedPlayer & {type: number};
  }
}

const select = ({user}: RootState) => ({Currency: user.Currency});

/** Tops a player's credit up, or withdraws from it. */
export class CreditTransferInOutScreen extends BaseCreditChange<'C_TransferInOut', ReturnType<typeof select>> {
  static select = select;

  protected readonly refusals: Refusals = {
    [REFUSED.walletFrozen]: {alert: 'page.Wallet_Out_Forbidden_Tip01'},
    ...this.pin.refusals,
  };

  protected change(): Change {
    return {...this.props.params, FullName: shownName(this.props.params)};
  }

  protected layout({PlayerBalance, PlayerReward, MemberBalance}: CreditInfo) {
    const {theme, params, Currency} = this.props;
    const isTopUp = params.type === CREDIT_CHANGES.topUp;
    const maxAmount = isTopUp ? MemberBalance : PlayerBalance;
    const available = formatNumberForUser(maxAmount, false);
    return {
      figures: isTopUp && (
        <CreditFigures theme={theme} currency={Currency} figures={pointsAndChips(PlayerBalance, PlayerReward)} />
      ),
      title: Translator.locale === 'en' ? 'Amount' : changeTitle(params.type),
      maxAmount,
      note: <CeilingNote theme={theme} label={`${t('page.C_Balance01')}：`} amount={available} />,
    };
  }
}
