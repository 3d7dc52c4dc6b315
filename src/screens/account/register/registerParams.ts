import type {LoginResult} from '@/core/store/userRecord';
import type {ReferrerRecord} from '@/domain/referrer/referrerCalls';
import type {DeviceAttributes} from '../deviceAttributes';

/** An account that the server has just made, and what is needed to sign it in. */
export type Registration = Pick<DeviceAttributes, 'DeviceModel' | 'OSType' | 'DeviceUId'> & {
  /** As typed. */
  uid: string;
  password: string;
  result: LoginResult | null;
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `AngPaoCode` is the red packet that has led the user here. */
    referrerNo: {AngPaoCode?: string};
    register: {referrerInfo: ReferrerRecord; AngPaoCode?: string | null};
    registerVerify: {referrerInfo: ReferrerRecord};
    /** Without parameters it says that the registration has failed. */
    registerStatus: Registration | {uid?: undefined};
  }
}
