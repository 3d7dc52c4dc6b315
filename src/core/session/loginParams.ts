import type {LoginRecord} from '@/core/storage/appStorage';

/** What the sign-in screen opens with. */
export type LoginParams = {
  uid?: string;
  password?: string;
  /** The remember box starts ticked. */
  IsRemember?: boolean;
  /** The account is shown masked. */
  isHidden?: boolean;
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    login: LoginParams;
  }
}

/** Account and password are filled in only for a user who asked to be remembered. */
export const rememberedLogin = ({Account, Password, IsRemember}: LoginRecord) =>
  IsRemember ? {uid: Account, password: Password} : {uid: '', password: ''};
