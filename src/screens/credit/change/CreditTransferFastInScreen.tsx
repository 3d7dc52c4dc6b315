import {UNKNOWN} from '@/components/money/amountTexts';
import {CreditFigures, pointsAndChips} from '@/components/money/CreditFigures';
import type {RootState} from '@/core/store/state';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {t} from '@/i18n';
import {settings} from '@/platform/appRecord';
import type {CreditInfo} from '../creditCalls';
import {CeilingNote} from '../creditParts';
import {shownName} from '../creditRules';
import {BaseCreditChange, type Change} from './BaseCreditChange';

const select = ({contacts: {UserId, UID, FullName, AvatarId}, user}: RootState) => ({
  ...{UserId, UID, FullName, AvatarId},
  Currency: user.Currency,
});

/** @unused A top-up in one step, where the build has a PIN for it. The player is the one that `APP_SET_PLAYER_INFO` has named. */
export class CreditTransferFastInScreen extends BaseCreditChange<'C_TransferFastIn', ReturnType<typeof select>> {
  static select = select;

  protected readonly fixedPin = settings.fastTopUpPin;

  protected change(): Change {
    const {UserId, UID, FullName, AvatarId} = this.props;
    return {UserId, UID, FullName: shownName({FullName, UID}), AvatarId, type: CREDIT_CHANGES.topUp};
  }

  protected layout({PlayerBalance, PlayerReward, MemberBalance}: CreditInfo) {
    const {theme, Currency} = this.props;
    return {
      figures: (
        <CreditFigures
          abbreviate
          theme={theme}
          currency={Currency}
          figures={pointsAndChips(PlayerBalance, PlayerReward)}
        />
      ),
      title: t('page.C_Score'),
      maxAmount: MemberBalance,
      note: <CeilingNote theme={theme} label={`${t('page.C_Balance')}:`} amount={String(MemberBalance ?? UNKNOWN)} />,
    };
  }
}
