import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';

export type RunMessages = Sparse<{
  /** Of the newest activity message. */
  MsgId: number;
  /** The activity messages that the user has not seen. */
  Count: number;
  RollingMessageList: Sparse<{Content: string}>[];
}>;

/** The news for the centre menu and the rolling notices. Without `failCatch` a failure shows its toast. */
export const doRunMessageGet =
  (then: (news: RunMessages) => void, failCatch?: () => void): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      callApi<RunMessages | null>({
        api: API_PATHS.API_GET_MESSAGE,
        body: JSON.stringify({MsgId: getState().app.messageId}),
        loading: false,
        success: (news) => then(news ?? {}),
        failCatch,
      }),
    );
