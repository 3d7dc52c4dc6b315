import {isVerified} from '@/components/codes/realNameGate';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';
import type {ParamsOf} from '@/core/navigation/params';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {AppThunk} from '@/core/store/state';
import type {CardToAdd} from '@/domain/oneTimeCode/verifyCodeParams';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';

type Screen = Opener & Pick<BaseScreen, 'navBack' | 'navBackTo'>;

type Saving = {
  /** The one-time code, where the platform has asked for one. */
  proof?: {Code: string; CheckMode: number; SendId: string};
  /** In place of the toast. */
  failCatch?: (failure: Failure) => void;
  /** The card is saved; the screen may stay open for a while yet. */
  onSaved?: () => void;
  /** The currency of the withdrawal that follows; the card's unless given. */
  withdrawIn?: string;
};

const announce = (callback?: () => void) => Toast.showSuccess({title: t('page.Bank_Add_Success'), callback});

function backToCards(screen: Screen) {
  announce(() => {
    screen.navBack('bank');
    emitDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH);
  });
}

const onToWithdrawal =
  (screen: Screen, Currency: string): AppThunk =>
  (dispatch) => {
    function open(rules: ParamsOf<'transferOut'>, info: RealNameInfo | null) {
      announce();
      const RealName = (info && isVerified(info) && info.RealName) || '';
      if (screen.isOnTop()) screen.navPush('transferOut', {...rules, Currency, RealName});
    }
    // The card is saved all the same: the form must not invite the user to save it again.
    const failCatch = () => announce(() => screen.navBackTo('wallet'));
    const readName = (rules: ParamsOf<'transferOut'>) =>
      dispatch(
        callApi<RealNameInfo | null>({
          api: API_PATHS.API_REAL_NAME_GET,
          loading: false,
          success: (info) => open(rules, info),
          failCatch,
        }),
      );
    const body = JSON.stringify({Currency});
    dispatch(callApi({api: API_PATHS.API_WITHDRAW_INFO, body, loading: false, success: readName, failCatch}));
  };

/** Saves the card, and leads on as its `type` says: back to the list, or to the withdrawal. Run it in a `PressGuard`. */
export const doBankAdd =
  (screen: Screen, card: CardToAdd, {proof, failCatch, onSaved, withdrawIn = card.Currency}: Saving = {}): AppThunk =>
  (dispatch) => {
    const {type, AccountName, BankCard, selBank, Currency} = card;
    const request = {
      api: API_PATHS.API_BANK_BIND,
      body: JSON.stringify({
        BankAccountName: AccountName,
        BankCard,
        BankCode: selBank.BankCode,
        BandId: selBank.Id,
        Code: proof?.Code,
        Currency,
        CheckMode: proof?.CheckMode,
        SendId: proof?.SendId,
      }),
      loading: proof !== undefined,
      success() {
        onSaved?.();
        if (type === 'BANK_ADD_LIST') backToCards(screen);
        else if (type === 'BANK_ADD_WALLET') dispatch(onToWithdrawal(screen, withdrawIn));
      },
    };
    dispatch(callWithOrderToken({...request, failCatch}));
  };
