import {DateUtil} from '@/core/basics/dateUtil';

const EIGHT_HOURS = 28800000;

/**
 * The `timestamp` of a signed request, in seconds. It is not the present: the UTC fields are read as local time, a
 * month later, and eight hours are added. Every client does so and the server expects it, so it must not be corrected.
 */
export const getTimeStamp = (): string =>
  String(Math.floor((DateUtil.getUTCTime(Date.now(), 1).getTime() + EIGHT_HOURS) / 1000));
