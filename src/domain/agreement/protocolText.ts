import {joinAddress} from '@/core/network/addresses';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';
import {toWireLanguage} from '@/i18n';

export type ProtocolQuery = {api: string; fields: object};

/** One of the texts that the platform keeps for signed-in users, by its `Type`. */
export const protocolOf = (Type: number): ProtocolQuery => ({api: API_PATHS.API_USER_PROTOCOL, fields: {Type}});

type ProtocolRead = {
  /** Does not run when the platform has no such text. */
  success: (text: string) => void;
  /** Takes the failure of either request in place of the toast. */
  failCatch?: (failure: Failure) => void;
  /** Runs last, however the reading ends. */
  done?: () => void;
  /** The overlay while the platform is asked where the text lies; true unless given. */
  loading?: boolean;
  /** The overlay while the text is fetched; false unless given. */
  loadingText?: boolean;
};

/** Asks where a text lies in the user's language, and fetches it. */
export const doAboutProtocolGet =
  ({api, fields}: ProtocolQuery, {success, failCatch, done, loading, loadingText = false}: ProtocolRead): AppThunk =>
  (dispatch, getState) => {
    const {app, i18n} = getState();
    let isFetching = false;

    function doAuthProtocolContentGet(path: string | null) {
      if (!path) return;
      isFetching = true;
      dispatch(
        callApi<{Comment?: string | null} | null>({
          api: joinAddress(app.ImageUrl, path),
          method: 'GET',
          loading: loadingText,
          success: (file) => success(file?.Comment ?? ''),
          failCatch,
          done,
        }),
      );
    }

    dispatch(
      callApi({
        api,
        body: JSON.stringify({LanguageCode: toWireLanguage(i18n.locale), ...fields}),
        loading,
        success: doAuthProtocolContentGet,
        failCatch,
        done: () => isFetching || done?.(),
      }),
    );
  };
