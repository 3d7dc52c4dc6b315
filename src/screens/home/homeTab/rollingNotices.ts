import {API_PATHS} from '../../../core/network/apiPaths';
import type {AppThunk} from '../../../core/store/state';
import {sessionCall} from '../session/sessionCall';

type Answer = {RollingMessageList?: {Content?: string | null}[] | null};

/** Says nothing when the answer has no list, so that the notices on show stay. */
export const readRollingNotices =
  (success: (notices: string[]) => void): AppThunk =>
  (dispatch, getState) => {
    dispatch(
      sessionCall<Answer | null | undefined>({
        api: API_PATHS.API_GET_MESSAGE,
        body: JSON.stringify({MsgId: getState().app.messageId}),
        loading: false,
        success(answer) {
          const rows = answer?.RollingMessageList;
          if (rows) success(rows.flatMap(({Content}) => Content || []));
        },
      }),
    );
  };
