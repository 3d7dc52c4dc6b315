import type {Code} from '@/components/transactions/codeTable';
import type {TransferRecord} from '@/components/transactions/records';
import type {Opener} from '@/core/navigation/opener';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import {callWithOrderToken} from '@/core/network/orderToken';

type TransactionQuery = {TransactionFlowNumber: Code; ActionDate: Code};

/**
 * Reads a transaction and opens its page, unless the user has gone elsewhere meanwhile. A failure shows its toast.
 * That page returns to `fromPage` instead of opening it a second time.
 */
export function openTransaction(screen: Opener, query: TransactionQuery, fromPage?: PageName) {
  const {dispatch} = screen.props;
  const request = {
    api: API_PATHS.API_TRANSFER_RECORD_DETAIL,
    body: JSON.stringify(query),
    success(record: TransferRecord | null | undefined) {
      if (record && screen.isOnTop()) screen.navPush('transferRecordDetail', {...record, fromPage});
    },
  };
  dispatch(callWithOrderToken(request));
}
