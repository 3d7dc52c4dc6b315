import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';

type Referrer = {AvatarId: number; NickName: string; ShowPhone: string; ZunCode: string; UID: string};

export type RecommendState = Referrer & {
  /** The referrer's UID. */
  Recommender: string;
  /** The UID of the account that was registered. */
  RegId: string;
  AreaCode: string;
  PhoneNo: string;
};

declare module '@/core/store/state' {
  interface RootState {
    recommend: RecommendState;
  }
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    APP_GET_RECOMMEND: {payload: Referrer};
    APP_GET_NEW_RECOMMEND: {payload: Referrer};
    APP_GET_REGISTER: {payload: {RegId: string}};
  }
}

function takeReferrer(state: RecommendState, {AvatarId, NickName, ShowPhone, ZunCode, UID}: Referrer) {
  Object.assign(state, {AvatarId, NickName, ShowPhone, ZunCode, Recommender: UID});
}

/** It outlasts a logout: a referrer belongs to no session. */
export const recommendReducer = sliceReducer<RecommendState>(
  {
    AvatarId: 0,
    NickName: '',
    ShowPhone: '',
    Recommender: '',
    ZunCode: '',
    UID: '',
    RegId: '',
    AreaCode: '',
    PhoneNo: '',
  },
  {
    [ACTION_TYPES.APP_GET_RECOMMEND](state, {payload}) {
      takeReferrer(state, payload);
    },
    [ACTION_TYPES.APP_GET_NEW_RECOMMEND](state, {payload}) {
      takeReferrer(state, payload);
      state.UID = payload.UID;
    },
    [ACTION_TYPES.APP_GET_REGISTER](state, {payload}) {
      state.RegId = payload.RegId;
    },
  },
);
