import {useEffect, useState} from 'react';
import {doVersionManage} from '@/core/start/doVersionManage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch} from '@/core/store/hooks';
import type {AppThunk} from '@/core/store/state';
import {doLogin} from '@/screens/account/signIn/signInCalls';

const signIn = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(doVersionManage());
  await dispatch(doLogin({account: 'PLAYER001', password: 'demo1234', isRemember: false}));
  dispatch({type: ACTION_TYPES.APP_GET_USER, payload: {AreaCode: '60', Mobile: '123010001'}});
};

/** Signs in as the first player of the simulator that serves the gallery, and says when that is done. */
export function useSignIn() {
  const dispatch = useAppDispatch();
  const [isSignedIn, setSignedIn] = useState(false);
  useEffect(() => void dispatch(signIn()).then(() => setSignedIn(true)), [dispatch]);
  return isSignedIn;
}
