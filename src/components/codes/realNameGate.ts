import type {RealNameFlowType} from './flowTypes';

const VERIFIED = 0;

/** The statuses of an application that exists: 1 waiting, 2 failed, 8 exception, the others in review. */
export const examineStatus: readonly number[] = [1, 2, 3, 6, 7, 8, 9];

type RealNameStatus = {UserIsRealNameStatus: number};

/** Some answers write the status as a text. */
export const isVerified = ({UserIsRealNameStatus: status}: {UserIsRealNameStatus?: number | string | null}) =>
  status === VERIFIED || status === `${VERIFIED}`;

type RealNameScreen<Info> =
  {routeName: 'realNameExamine'; params: Info} | {routeName: 'realNameMethod'; params: {type: RealNameFlowType}};

/** Where the user sees their verification: its record, or the choice of a method while there is none. */
export function realNameScreen<Info extends RealNameStatus>(info: Info, type: RealNameFlowType): RealNameScreen<Info> {
  const status = info.UserIsRealNameStatus;
  return status === VERIFIED || examineStatus.includes(status)
    ? {routeName: 'realNameExamine', params: {...info}}
    : {routeName: 'realNameMethod', params: {type}};
}
