import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage, type LoginRecord} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {AccountRecord} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';

/** The account switcher draws its users from what is stored. */
const alsoStore =
  (changes: Partial<LoginRecord>): AppThunk =>
  (_, getState) =>
    void AppStorage.changeAccount(getState().user.UID, changes).catch(reportError);

type Profile = {SignatureInfo: string; PlayerName: string};

export const doInfoEdit =
  (profile: Profile, then: () => void, failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch) => {
    function success() {
      dispatch({type: ACTION_TYPES.APP_CHANGE_USER_INFO, payload: profile});
      dispatch(alsoStore({NickName: profile.PlayerName}));
      then();
    }
    // A name that was just changed would be refused as changed too often.
    const isChanged = {
      api: API_PATHS.API_GET_ACCOUNT_INFO,
      isDone: (account: AccountRecord | null) =>
        account?.NickName === profile.PlayerName && (account.SignatureInfo ?? '') === profile.SignatureInfo,
    };
    const check = dispatch(checkOutcome(isChanged, success, failCatch));
    const body = JSON.stringify(profile);
    dispatch(callApi({api: API_PATHS.API_CHANGE_USER_INFO, body, success, failCatch: check}));
  };

export const changeNickName =
  (PlayerName: string, then: () => void): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi({
        api: API_PATHS.API_CHANGE_USER_INFO,
        body: JSON.stringify({PlayerName, OperationType: 1}),
        success() {
          dispatch({type: ACTION_TYPES.CHANGE_NICKNAME, payload: PlayerName});
          dispatch(alsoStore({NickName: PlayerName}));
          then();
        },
      }),
    );

const takeAvatar =
  (avatar: Partial<Pick<LoginRecord, 'AvatarId' | 'AvatarImg'>>): AppThunk =>
  (dispatch) => {
    dispatch({type: ACTION_TYPES.APP_CHANGE_AVATAR, payload: avatar});
    dispatch(alsoStore(avatar));
    Toast.showSuccess({title: t('page.Common_Avatar_Success')});
  };

export const doAvatarChange =
  (AvatarId: number, then: () => void): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi({
        api: API_PATHS.API_CHANGE_AVATAR_ID,
        body: JSON.stringify({AvatarId}),
        success() {
          dispatch(takeAvatar({AvatarId, AvatarImg: ''}));
          then();
        },
      }),
    );

export const doAvatarUpload =
  (files: Blob): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi<string | null>({
        api: API_PATHS.API_UPLOAD_USER_AVATAR,
        isFormData: true,
        body: {files},
        success: (AvatarImg) =>
          AvatarImg ? dispatch(takeAvatar({AvatarImg})) : Toast.showError({title: t('page.Common_Upload_Fail')}),
      }),
    );
