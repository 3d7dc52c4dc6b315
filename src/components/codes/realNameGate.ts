const VERIFIED = 0;

/** The statuses of an application that exists: 1 waiting, 2 failed, 8 exception, the others in review. */
export const examineStatus: readonly number[] = [1, 2, 3, 6, 7, 8, 9];

/** Some answers write the status as a text. */
export const isVerified = ({UserIsRealNameStatus: status}: {UserIsRealNameStatus?: number | string | null}) =>
  status === VERIFIED || status === `${VERIFIED}`;
