import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import {LanguageList, type ServerLanguage} from '@/core/language/languageList';
import {AvatarSource} from '@/core/look/avatarSource';
import {API_PATHS} from '@/core/network/apiPaths';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {ServerConfig} from '@/core/store/serverConfig';
import type {AppThunk} from '@/core/store/state';
import {downloadUrlOf} from '@/core/updates/appUpdater';
import type {AssetPack} from '@/core/updates/assetPacks';
import {UpdateType} from '@/core/updates/updateState';
import {appRecord} from '@/platform/appRecord';
import {device} from '@/platform/device/device';
import {startRequest, type Outcome} from './startRequest';

type Config = Partial<ServerConfig>;
type VersionAnswer = {IsUpdate?: number | string | null; Config?: Config | null};

type ConfigResult =
  | {kind: 'ready'; packs: AssetPack[]}
  /** `goOn` asks for the configuration all the same. */
  | {kind: 'updateDemanded'; type: number; downloadUrl?: string; goOn: () => Promise<ConfigResult>}
  /** The server is set up wrongly, so that asking again would not help. */
  | {kind: 'misconfigured'; message: string}
  | Exclude<Outcome<unknown>, {kind: 'answered'}>;

const NO_CONNECTION: ConfigResult = {kind: 'failed', code: 'HttpConnectError'};
const CONFIG_ERROR: ConfigResult = {kind: 'misconfigured', message: 'Config Error'};
const ASSETS_CONFIG_ERROR: ConfigResult = {kind: 'misconfigured', message: 'Assets Config Error'};

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

const namesLanguage = (entry: Partial<ServerLanguage> | null) => typeof entry?.LanguageCode === 'string';

/** What an answer that holds no record comes to. */
const unusable = (answer: unknown) => (answer === null || answer ? NO_CONNECTION : CONFIG_ERROR);

const appFields = () => ({Appversion: appRecord.version, AccessCode: appRecord.name});

/** Asks for the version and then for the configuration, and hands both to those who need them. */
export const doVersionManage = (): AppThunk<Promise<ConfigResult>> => async (dispatch) => {
  const outcome = await dispatch(startRequest<VersionAnswer>(API_PATHS.API_VERSION_INDEX, appFields()));
  if (outcome.kind !== 'answered') return outcome;
  const config = outcome.answer?.Config;
  if (!config || !isRecord(config)) return unusable(outcome.answer);
  // This brings the address of the next request.
  dispatch({type: ACTION_TYPES.APP_INIT_CONFIG, response: config});

  if (config.TransactionApi) AvatarSource.imageHost = config.TransactionApi;

  const goOn = () => dispatch(getConfig(config));
  const type = Number(outcome.answer?.IsUpdate ?? 0);
  if (!type) return goOn();
  const downloadUrl = downloadUrlOf(config);
  // A hot update has a service of its own.
  if (!downloadUrl && type !== UpdateType.HOT_UPDATE) return CONFIG_ERROR;
  return {kind: 'updateDemanded', type, downloadUrl, goOn};
};

const getConfig =
  (config: Config): AppThunk<Promise<ConfigResult>> =>
  async (dispatch) => {
    const fields = {...appFields(), BundleID: device.bundleId};
    const outcome = await dispatch(startRequest<Config>(API_PATHS.API_HOME_INDEX, fields));
    if (outcome.kind !== 'answered') return outcome;
    const index = outcome.answer;
    if (!index || !isRecord(index)) return unusable(index);

    const languages = Array.isArray(index.Language) ? index.Language.filter(namesLanguage) : [];
    LanguageList.languageArray = languages.length > 0 ? languages : null;
    dispatch({type: ACTION_TYPES.APP_INIT_CONFIG, response: {ImageUrl: index.ImgUrl, ...index, ...config}});
    if (index.RedPacketConfig?.Language) ChatMessageHelper.redDefault = index.RedPacketConfig.Language;

    const packs = config.ResourceInfo;
    return Array.isArray(packs) && packs.every(isRecord) ? {kind: 'ready', packs} : ASSETS_CONFIG_ERROR;
  };
