import type {BankBaseInfo} from '@/components/bank/bankRecord';
import {isSameAmount, type Absent} from '@/components/money/amount';
import type {Code} from '@/components/transactions/codeTable';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {NavRoute} from '@/core/navigation/navState';
import {isOpen} from '@/core/navigation/navUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {failureCode, type Failure} from '@/core/network/callApi';
import {callWithOrderToken, withOrderToken} from '@/core/network/orderToken';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {OrderDetail, OrderParams} from '@/domain/orders/orderParams';
import {awaitsProof, doRecordApply} from '@/domain/orders/orderRouting';
import {toWireLanguage, Translator} from '@/i18n';
import {showBrokenLimit, type BrokenLimit, type LimitCode} from '../labelsAndLimits';

/** Why the server refuses a top-up, but for its limits. */
export const TOP_UP_REFUSED = {
  bankUnavailable: 'E263',
  chooseAgain: 'E269',
} as const;

export const breaksLimit = (code: string): code is LimitCode =>
  code === RESULT_CODES.BANK_IN_MIN_ERROR || code === RESULT_CODES.BANK_IN_MAX_ERROR;

/** The `BankCategory` and the `ScoreCategory` of a bank top-up. */
const categoryOf = (IsVip: boolean) => (IsVip ? 1 : 0);

type Application<Answer> = {
  api: string;
  fields: {Currency: string | Absent; RechargeAmount: string; [field: string]: unknown};
  noRepeat?: boolean;
  success: (answer: Answer) => void;
  /** Hears of a failure first, and says whether it has told the user. */
  onRefusal?: (code: string) => boolean;
  /** Takes any other failure but a broken limit in place of the toast. */
  failCatch?: (failure: Failure) => void;
};

/** Opens a top-up order. A failure shows its toast, with the limit if it is about one. */
export const doTopUpApply =
  <Answer>({fields, success: show, onRefusal, failCatch = showFailure, ...request}: Application<Answer>): AppThunk =>
  (dispatch) => {
    function fail(failure: Failure<BrokenLimit>) {
      const code = failureCode(failure);
      if (onRefusal?.(code)) return;
      if (typeof failure !== 'string' && breaksLimit(code)) showBrokenLimit(code, failure.Data, fields.Currency);
      else failCatch(failure);
    }
    // An answer without the order names no account to pay into, and nothing that a receipt could be sent for.
    const success = (order: Answer | Absent) => (order ? show(order) : fail('HttpConnectError'));
    const body = JSON.stringify(fields);
    dispatch(callWithOrderToken({...request, body, success, failCatch: fail}));
  };

type TransferApplication = Omit<Application<OrderDetail>, 'success' | 'failCatch'> & {
  /** The category of its order. */
  category: number;
  show: (order: OrderParams) => void;
};

/**
 * Opens the order of a top-up that the user transfers himself. The form opens only while its channel has no order. One
 * that is in progress after a failure is therefore that of this press, of an earlier one without an answer, or of another
 * phone. Who has left the form may have typed another amount since.
 */
export const openTransferOrder =
  (form: Pick<BaseScreen, 'hasClosed'>, {category, show, ...application}: TransferApplication): AppThunk =>
  (dispatch, getState) => {
    const {Currency, RechargeAmount} = application.fields;
    const question = {
      TransactionCategory: category,
      TransactionMethod: TransactionMethod.Bank,
      LanguageCode: toWireLanguage(Translator.locale),
      Currency,
    };
    /** Without a failure the order was opened, but the user has left the form, and may have ended the order since. */
    function findOrder(failure?: Failure) {
      const fail = () => failure && showFailure(failure);
      const success = (order?: OrderDetail | null) => {
        if (!order || !awaitsProof(order)) return fail();
        const hasLeft = form.hasClosed();
        const isThis = ({params = {}}: NavRoute) => 'OrderCode' in params && params.OrderCode === order.OrderCode;
        // He may have opened it from the wallet.
        if (hasLeft && isOpen(getState().nav, isThis)) return;
        show({...order, isEarlier: hasLeft || !isSameAmount(order.TransferAmount, RechargeAmount)});
      };
      dispatch(withOrderToken((renewOr) => dispatch(doRecordApply(question, {success, failCatch: renewOr(fail)}))));
    }
    const success = (order: OrderDetail) => (form.hasClosed() ? findOrder() : show(order));
    dispatch(doTopUpApply({...application, success, failCatch: findOrder}));
  };

type BankTopUp = {IsVip: boolean; SuperiorBankId: Code; RechargeAmount: string; Currency: string | Absent};

/** Opens a top-up by bank transfer, and in place of its form the page for the receipt. */
export const openBankOrder = (
  form: Pick<BaseScreen, 'hasClosed' | 'navReplace'>,
  {IsVip, SuperiorBankId, RechargeAmount, Currency}: BankTopUp,
  onRefusal: Application<OrderDetail>['onRefusal'],
) =>
  openTransferOrder(form, {
    api: API_PATHS.API_BANK_IN,
    fields: {BankId: '', RechargeAmount, ScoreCategory: categoryOf(IsVip), SuperiorBankId, Currency},
    noRepeat: true,
    category: IsVip ? TransactionCategory.VipTopUp : TransactionCategory.TopUp,
    show: (order) => form.navReplace('transferBankUpload', {...order, IsVip}),
    onRefusal,
  });

/** The platform's banks that a user may be bound to. */
export const doSuperBankListGet =
  ({IsVip, Currency}: {IsVip: boolean; Currency?: string | null}, then: (banks: BankBaseInfo[]) => void): AppThunk =>
  (dispatch) => {
    const request = {
      api: API_PATHS.API_BANK_IN_BANK_LIST,
      body: JSON.stringify({BankCategory: categoryOf(IsVip), Currency}),
      success: (banks: BankBaseInfo[] | Absent) => then(banks ?? []),
    };
    dispatch(callWithOrderToken(request));
  };
