import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {Sparse} from '@/core/store/userRecord';
import {device} from '@/platform/device/device';
import {UNKNOWN} from '@/platform/device/device.types';
import {deviceAttributes, OSType} from '../deviceAttributes';

export type PlayerDevice = {Id: number} & Sparse<{
  /** The device's UUID. */
  DeviceId: string;
  DeviceName: string;
  DeviceModel: string;
  /** 1 is Android, anything else iOS. */
  OSType: number;
  OSVersion: string;
  CreationDate: string;
}>;

/** "A20 (Android11)". */
export function modelAndSystem(row: PlayerDevice) {
  const system = row.OSType === OSType.ANDROID ? 'Android' : 'IOS';
  return `${row.DeviceModel ?? ''} (${system}${row.OSVersion ?? ''})`.trim();
}

/** The row that stands in for the server's list in the credit area. */
export const deviceInHand = (uuid: string): PlayerDevice => ({
  ...deviceAttributes(uuid),
  Id: 0,
  DeviceId: uuid,
  DeviceName: device.name === UNKNOWN ? '(UNKNOWN)' : device.name,
  CreationDate: DateUtil.dateFormat(new Date(), 'yyyy/MM/dd hh:mm:ss'),
});

export const removeDevice = ({Id}: PlayerDevice, callbacks: Pick<RequestDescription, 'success' | 'done'>) =>
  callApi({api: API_PATHS.API_DELETE_PLAYER_DEVICE, body: JSON.stringify({Id}), ...callbacks});
