/** The `type` of the recovery screens. Any other value, or none, counts as a forgotten UID. */
export const RecoveryType = {PASSWORD: 1, UID: 2} as const;

/** An account that has the contact which the code has proved. */
export type FoundAccount = {
  UserId: string | number;
  UID: string;
  FullName?: string | null;
  AvatarId?: string | number | null;
  AvatarImg?: string | null;
};

type Proved = {
  /** The body of the check that passed. The new password is sent with it. */
  smsInfo: object;
  /** Readies the code screen for another code, after this one has run out. */
  callback?: () => void;
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    passwordForget: {fromPage?: string};
    uidFind: {type?: number};
    uidChoose: Proved & {uidArr: FoundAccount[]; type?: number};
    passwordSet: Proved & {userInfo: FoundAccount};
  }
}
