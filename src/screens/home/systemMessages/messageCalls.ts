/*
 * Asks the server for one notice's texts or for the newest message and hands the answer to the
 * caller's callback.
 */
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {ExtendedData, SystemMessage} from './systemMessage';

type Notice = Pick<ExtendedData, 'Title' | 'Content' | 'Summary'>;

export const readNotice = ({MsgId}: ExtendedData, success: (notice: Notice) => void) =>
  callApi<Notice | null | undefined>({
    api: API_PATHS.API_SYSTEM_INFO_DETAIL,
    body: JSON.stringify({MsgId}),
    // On an empty answer `success` is not called at all.
    success: (notice) => notice && success(notice),
  });

export const readNewestMessage = (success: (message: SystemMessage | undefined) => void) =>
  callApi<{rows?: SystemMessage[] | null} | null | undefined>({
    api: API_PATHS.API_SYSTEM_INFO,
    // This request alone spells `row` in lower case.
    body: JSON.stringify({row: 1, PageSize: 1}),
    // Runs even when there is no row, and then passes undefined.
    success: (page) => success(page?.rows?.[0]),
  });
