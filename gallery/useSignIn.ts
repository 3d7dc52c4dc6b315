import {useEffect, useState} from 'react';
import {doVersionManage} from '../src/core/start/doVersionManage';
import {ACTION_TYPES} from '../src/core/store/actionTypes';
import {useAppDispatch} from '../src/core/store/hooks';
import type {AppThunk} from '../src/core/store/state';
import {doLogin} from '../src/screens/account/signIn/signInCalls';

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
