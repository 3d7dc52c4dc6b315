import type {Code} from '@/components/transactions/codeTable';
import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure, RequestDescription} from '@/core/network/callApi';
import {callWithOrderToken, type RenewalOptions} from '@/core/network/orderToken';
import {RESULT_CODES} from '@/core/network/resultCodes';
import type {AppThunk} from '@/core/store/state';
import {toWireLanguage, Translator} from '@/i18n';
import type {OrderDetail} from './orderParams';

/** The platform knows no other ways to ask, and looks for running and for ended orders in different places. */
export type OrderQuery = {FlowNumber: Code} & (
  | {IsQueryInProgress: true; ActionDate: ''}
  /** An ended order by its code, and by the month under which it is listed. */
  | {IsQueryInProgress: false; ActionDate: string}
  /** By the number that a message (without the flag) or a transaction gives, and by its time. */
  | {IsQueryInProgress?: false; QueryType: 1 | 2; ActionDate: Code}
);

/** For an order that was running when it was last read, and may have ended since. */
export const queriesFor = ({OrderCode, ApplyDate}: {OrderCode?: Code; ApplyDate?: string | null}): OrderQuery[] => [
  {FlowNumber: OrderCode, IsQueryInProgress: true, ActionDate: ''},
  {FlowNumber: OrderCode, IsQueryInProgress: false, ActionDate: DateUtil.dateFormat(ApplyDate, 'yyyy-MM')},
];

const findsNothing = (failure: Failure) =>
  typeof failure !== 'string' && failure.Status !== RESULT_CODES.ORDER_TOKEN_EXPIRE;

type Answer = OrderDetail | null | undefined;
type Handlers = Pick<RequestDescription<Answer>, 'success' | 'failCatch' | 'loading'> & {
  success: (order: Answer) => void;
};

/** Puts one question after the other until the order is found. Without a `failCatch` a failure shows its toast. */
export const readOrder =
  (
    [query, ...others]: readonly OrderQuery[],
    {success, failCatch, loading}: Handlers,
    options?: RenewalOptions,
  ): AppThunk =>
  (dispatch) => {
    const goOn = () => dispatch(readOrder(others, {success, failCatch, loading}, options));
    dispatch(
      callWithOrderToken<Answer>(
        {
          api: API_PATHS.API_ORDER_RECORD_DETAIL,
          body: JSON.stringify({...query, LanguageCode: toWireLanguage(Translator.locale)}),
          loading,
          success: (order) => (order || !others.length ? success(order) : goOn()),
          failCatch: (failure, explain) =>
            others.length && findsNothing(failure) ? goOn() : (failCatch ?? explain)(failure, explain),
        },
        options,
      ),
    );
  };
