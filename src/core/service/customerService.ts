import {DataCipher} from '@/core/basics/dataCipher';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';
import {isWebAddress} from '@/core/network/addresses';
import {showFailure, silently} from '@/core/network/showFailure';
import type {ContactService} from '@/core/store/serverConfig';
import type {AppThunk, RootState} from '@/core/store/state';
import {toWireLanguage, Translator} from '@/i18n';
import {links} from '@/platform/device/links';

export const ServicePage = {CHAT: 1, HISTORY: 2} as const;

export type ServiceOptions = {
  SystemId?: string | number | null;
  ContactService?: Partial<ContactService> | null;
  CustomerServiceUrl: string;
  /** One of `ServicePage`. Without it the plain service address opens. */
  type?: number;
  Brand?: string;
  Currency?: string;
  /** The order that the chat is about. */
  OrderStatus?: string | number;
  OrderCode?: string;
};

const LANGUAGE_INDEXES: Record<string, number> = {zh: 0, en: 1};
const OTHER_LANGUAGE_INDEX = 2;

/** The chat or history page, if one is asked for and the user and the configuration have all that it takes. */
async function licensedAddress({
  type,
  SystemId,
  ContactService,
  Brand,
  Currency,
  OrderStatus,
  OrderCode,
}: ServiceOptions) {
  const {ContactUrl, WorkUrl, SecretKey, AppId} = ContactService ?? {};
  const pages: Record<number, {base?: string; navTo: string; order?: object}> = {
    [ServicePage.CHAT]: {base: ContactUrl, navTo: 'chatDetail', order: {OrderStatus, OrderCode}},
    [ServicePage.HISTORY]: {base: WorkUrl, navTo: 'historyList'},
  };
  const page = type === undefined ? undefined : pages[type];
  if (!page?.base || !SystemId || !SecretKey || !AppId) return undefined;
  const LanguageCode = toWireLanguage(Translator.locale);
  const licence = await DataCipher.encryptService(SecretKey, {
    SID: SystemId,
    LanguageCode,
    Brand,
    Currency,
    ...page.order,
  });
  // The service reads the licence as it stands, not URL-encoded.
  return `${page.base}/?appId=${AppId}&navTo=${page.navTo}&license=${licence}`;
}

const languageIndex = () => LANGUAGE_INDEXES[Translator.locale] ?? OTHER_LANGUAGE_INDEX;
const randomDigits = (count: number) => 10 ** (count - 1) + Math.floor(Math.random() * 9 * 10 ** (count - 1));

export function plainAddress({CustomerServiceUrl, SystemId}: ServiceOptions) {
  const name = SystemId ? `name=sid(${SystemId})&` : '';
  return `${CustomerServiceUrl}/${languageIndex()}?${name}v=${randomDigits(7)}&t=1`;
}

export const ServiceLauncher = {
  /** Opens customer service in the system browser. Never rejects: a failure shows a toast. */
  async openUrl(options: ServiceOptions) {
    try {
      const address = (await licensedAddress(options)) ?? plainAddress(options);
      if (!isWebAddress(address)) throw new Error('Customer service has no address');
      await links.open(address);
    } catch {
      showFailure('HttpConnectError');
    }
  },
};

/** Opens one of `ServicePage` for the signed-in user, or the plain address without one. */
export const openServicePage =
  (type?: number, order?: Pick<ServiceOptions, 'Currency' | 'OrderCode' | 'OrderStatus'>): AppThunk =>
  (_, getState) => {
    const {ContactService, CustomerServiceUrl} = getState().app;
    const {SystemId, AccessCode: Brand, Currency} = getState().user;
    void ServiceLauncher.openUrl({ContactService, CustomerServiceUrl, SystemId, type, Brand, Currency, ...order});
  };

/** The credit area names a visitor without an id by a number. */
function getUrl({app: {CustomerServiceUrl}, user: {SystemId}}: RootState) {
  if (SystemId) return plainAddress({CustomerServiceUrl, SystemId});
  return `${CustomerServiceUrl}/${languageIndex()}?name=TMP${randomDigits(6)}&t=1`;
}

/** Falls back on the app's own service page. */
export async function openCreditService(screen: Opener & Pick<BaseScreen, 'readState'>) {
  const address = getUrl(screen.readState());
  const canOpen = isWebAddress(address) && (await links.canOpen(address).catch(() => false));
  if (canOpen) await links.open(address).catch(silently);
  else if (screen.isOnTop()) screen.navPush('contactservice');
}
