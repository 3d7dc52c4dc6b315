import type {AppAction} from '@/core/store/actions';
import {recommendReducer, type RecommendState} from './recommendSlice';

const shown = {AvatarId: 3, NickName: 'Mei', ShowPhone: '12***01', ZunCode: 'Z1'};
const payload = {...shown, UID: 'AGENT001', RegId: 'stray'};

test.each([
  ['APP_GET_RECOMMEND', ''],
  ['APP_GET_NEW_RECOMMEND', 'AGENT001'],
] as const)('%s takes the referrer alone, who outlasts a logout', (type, UID) => {
  const actions: AppAction[] = [
    {type: 'APP_GET_REGISTER', payload: {RegId: 'abc123'}},
    {type, payload},
    {type: 'APP_LOGOUT'},
  ];
  const state = actions.reduce<RecommendState | undefined>(recommendReducer, undefined);
  expect(state).toEqual({...shown, Recommender: 'AGENT001', UID, RegId: 'abc123', AreaCode: '', PhoneNo: ''});
});
