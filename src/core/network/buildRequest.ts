import {md5} from '@/core/basics/dataCipher';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {RootState} from '@/core/store/state';
import {appRecord, settings} from '@/platform/appRecord';
import {isPlatformAddress} from './addresses';
import {API_PATHS} from './apiPaths';
import type {RequestDescription} from './callApi';
import {groupOf} from './pathGroups';
import {pressClock} from './press';

const PHONE = '1';
const TABLET = '4';

export type BuiltRequest = {
  address: string;
  headers: Record<string, string>;
  cacheKey: string;
  sincePress: () => number;
};

const isWhole = (address: string) => address.includes('http');

function addressOf(api: string, {app}: RootState): string {
  if (isWhole(api)) return api;
  const group = groupOf(api);
  const address = (group === 'API_HOST' ? '' : (app[group] ?? '')) + api;
  // Until the configuration has come, its host takes everything.
  return isWhole(address) ? address : settings.apiHost + address;
}

function baseHeaders({isFormData, headers}: RequestDescription): Record<string, string> {
  const client = {AccessCode: appRecord.name.toUpperCase(), DeviceOsType: DeviceInfo.isPad ? TABLET : PHONE};
  // `fetch` writes a form's content type itself, with the boundary that only it knows.
  if (isFormData) return client;
  return {...(headers ?? {Accept: 'application/json', 'Content-Type': 'application/json; charset=UTF-8', ...client})};
}

/** Where a request goes and with which headers, for the user and the configuration of this moment. */
export function buildRequest(description: RequestDescription, state: RootState): BuiltRequest {
  const {api, body, safeHeader} = description;
  const {app, user} = state;
  const token = description.token ?? user.Token;
  const address = addressOf(api, state);
  const headers = baseHeaders(description);

  // A whole address may have come from anybody; only the platform learns who is asking.
  if (isPlatformAddress(address, app)) {
    if (token && api !== API_PATHS.API_LOGIN) headers.Authorization = `Bearer ${token}`;
    if (app.guid) headers.UserDeviceId = app.guid.toUpperCase();
  }
  if (safeHeader) {
    headers.timestamp = String(safeHeader.timestamp);
    headers.signature = safeHeader.signature;
  }
  headers.Appversion = appRecord.version;

  // Taken before the order token comes in, so that renewing that keeps the stored answers.
  const cacheKey = md5(JSON.stringify({api, body, headers, token}));
  if (groupOf(api) === 'OrderUrl') {
    headers.Authorization = `Bearer ${user.OrderToken}`;
    if (user.SystemId !== undefined) headers.SID = String(user.SystemId);
  }
  return {address, headers, cacheKey, sincePress: pressClock()};
}
