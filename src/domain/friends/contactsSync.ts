import type {FriendList} from '@/core/database/contacts';
import {LocalDbService} from '@/core/database/localDbService';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {ActionOf} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';

type Ending = Pick<RequestDescription<unknown, unknown>, 'failCatch' | 'done'>;

export const setContactsDot = (count: number): ActionOf<'APP_CONTACTS_NEW_FRIENDS_POINT'> => ({
  type: ACTION_TYPES.APP_CONTACTS_NEW_FRIENDS_POINT,
  payload: count,
});

/** The changes of the friend list after a sync id; with 0 the whole list. */
export const doContactsGet = (Id: number, then: (friends: FriendList) => void, ending?: Ending) =>
  callApi<FriendList | null>({
    api: API_PATHS.API_CONTACT_LIST,
    body: JSON.stringify({Id}),
    loading: false,
    success: (friends) => then(friends ?? {}),
    ...ending,
  });

/** Brings the stored contacts up to date. */
export const handleContactsRefresh =
  (then?: () => void, ending?: Ending): AppThunk =>
  (dispatch, getState) => {
    const {Code} = getState().user;
    const syncId = LocalDbService.getContactsMaxId(Code);
    if (syncId < 0) return;
    dispatch(
      doContactsGet(
        syncId,
        (changes) => {
          const wasOvertaken = !LocalDbService.updateContacts(Code, changes, !syncId, syncId);
          if (wasOvertaken) dispatch(handleContactsRefresh(then, ending));
          else then?.();
        },
        ending,
      ),
    );
  };
