import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {silently} from '@/core/network/showFailure';
import type {ActionOf} from '@/core/store/actions';
import type {AppThunk} from '@/core/store/state';
import {
  doAngPaoSendInfoGet,
  findReferrer,
  type LookUpCallbacks,
  type PacketSender,
  type ReferrerRecord,
} from '@/domain/referrer/referrerCalls';

type DecodedUser = Pick<ReferrerRecord, 'UserId' | 'AvatarId' | 'AvatarImg'> & {NickName?: string | null};

/** Resolves to undefined when the request has failed, and to null when its answer is empty. */
const ask =
  <Answer>(
    request: (callbacks: LookUpCallbacks<Answer>) => ActionOf<'CALL_API'>,
  ): AppThunk<Promise<Answer | null | undefined>> =>
  (dispatch) =>
    new Promise((resolve) =>
      dispatch(request({success: (answer) => resolve(answer || null), done: () => resolve(undefined)})),
    );

export function decodeReferrer(Decryption: string) {
  const body = JSON.stringify({Decryption, ValidationType: 1, IsVerifyRecommender: true});
  return ask<DecodedUser>((callbacks) =>
    callApi({api: API_PATHS.API_REFERRER_DECODE, body, loading: false, ...callbacks}),
  );
}

/** The code tells all about its owner but the UID, and not whether they may refer anybody. */
export const verifyReferrer =
  (
    {UserId, AvatarId, AvatarImg, NickName}: DecodedUser,
    AngPaoCode: string,
  ): AppThunk<Promise<ReferrerRecord | null | undefined>> =>
  async (dispatch) => {
    const verified = await dispatch(ask<ReferrerRecord>((callbacks) => findReferrer(UserId, AngPaoCode, callbacks)));
    return verified && {AvatarId, AvatarImg, FullName: NickName, UID: verified.UID, UserId};
  };

/** Shows no toast of its own: the scanner has one text for every failure. */
export const findPacketIssuer = (Code: string) =>
  ask<PacketSender>((callbacks) => doAngPaoSendInfoGet(Code, {...callbacks, failCatch: silently}));
