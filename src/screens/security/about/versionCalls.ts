import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {ServerConfig} from '@/core/store/serverConfig';
import {appRecord} from '@/platform/appRecord';

/** `IsUpdate` is one of `UpdateType`. */
export type NewVersion = {IsUpdate: number; AppVersion: string};
export type Release = {Config?: Partial<ServerConfig> | null};

export const doVersionCheck = (success: (version: NewVersion | null) => void) =>
  callApi({api: API_PATHS.API_VERSION_CHECK, body: JSON.stringify({Appversion: appRecord.version}), success});

export const doVersionInput = (
  VerifyAppversion: string,
  PassWord: string,
  callbacks: Pick<RequestDescription<Release | null>, 'success' | 'failCatch'>,
) =>
  callApi({
    api: API_PATHS.API_VERSION_PASSWORD,
    body: JSON.stringify({Appversion: appRecord.version, VerifyAppversion, PassWord}),
    loading: false,
    ...callbacks,
  });
