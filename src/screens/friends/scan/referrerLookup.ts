import type {ParamsOf} from '../../../core/navigation/params';
import {API_PATHS} from '../../../core/network/apiPaths';
import {callApi, type RequestDescription} from '../../../core/network/callApi';
import type {AppThunk} from '../../../core/store/state';

type Referrer = ParamsOf<'register'>['referrerInfo'];
type DecodedUser = Pick<Referrer, 'UserId' | 'AvatarId' | 'AvatarImg'> & {NickName?: string | null};
type PacketIssuer = {UserData?: Referrer | null; AngPaoCode?: string | null};

const AS_REFERRER = {ValidationType: 1, IsVerifyRecommender: true};

/** Resolves to undefined when the request has failed, and to null when its answer is empty. */
const ask =
  <Answer>(
    description: Pick<RequestDescription, 'api' | 'loading' | 'failCatch'>,
    fields: object,
  ): AppThunk<Promise<Answer | null | undefined>> =>
  (dispatch) =>
    new Promise((resolve) =>
      dispatch(
        callApi<Answer | null>({
          ...description,
          body: JSON.stringify(fields),
          success: (answer) => resolve(answer || null),
          done: () => resolve(undefined),
        }),
      ),
    );

export const decodeReferrer = (Decryption: string) =>
  ask<DecodedUser>({api: API_PATHS.API_REFERRER_DECODE, loading: false}, {Decryption, ...AS_REFERRER});

/** The code tells all about its owner but the UID, and not whether they may refer anybody. */
export const verifyReferrer =
  (
    {UserId, AvatarId, AvatarImg, NickName}: DecodedUser,
    AngPaoCode: string,
  ): AppThunk<Promise<Referrer | null | undefined>> =>
  async (dispatch) => {
    const fields = {Recommender: UserId, AngPaoCode};
    const verified = await dispatch(ask<Referrer>({api: API_PATHS.API_REFERRER_GET}, fields));
    return verified && {AvatarId, AvatarImg, FullName: NickName, UID: verified.UID, UserId};
  };

/** Shows no toast of its own: the scanner has one text for every failure. */
export const findPacketIssuer = (Code: string) =>
  ask<PacketIssuer>({api: API_PATHS.API_ANGPAO_SENDINOF_QUERY, failCatch: () => {}}, {Code});
