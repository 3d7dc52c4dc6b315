import type {Avatar} from '@/core/look/avatarSource';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';

/** The user under whom a new account is registered. */
export type ReferrerRecord = {
  UserId: string | number;
  UID?: string | null;
  FullName?: string | null;
  AvatarId?: Avatar;
  AvatarImg?: Avatar;
};

/** The sender of a red packet becomes the referrer of whoever registers to claim it. */
export type PacketSender = {UserData?: ReferrerRecord | null; AngPaoCode?: string | null};

export type LookUpCallbacks<Answer> = Pick<RequestDescription<Answer | null>, 'success' | 'failCatch' | 'done'>;

/** By UID, e-mail address or user id. The platform refuses a user who may not refer anybody. */
export const findReferrer = (
  Recommender: string | number,
  AngPaoCode: string,
  callbacks: LookUpCallbacks<ReferrerRecord>,
) => callApi({api: API_PATHS.API_REFERRER_GET, body: JSON.stringify({Recommender, AngPaoCode}), ...callbacks});

export const doAngPaoSendInfoGet = (Code: string, callbacks: LookUpCallbacks<PacketSender>) =>
  callApi({api: API_PATHS.API_ANGPAO_SENDINOF_QUERY, body: JSON.stringify({Code}), ...callbacks});
