import {DataCipher} from '@/core/basics/dataCipher';
import {asRecord} from '@/core/chat/looseValues';
import {isWebAddress} from '@/core/network/addresses';
import {plainAddress, type ServiceOptions} from '@/core/service/customerService';

/** Rejects when the configuration gives no usable address or key. */
export async function serviceAddress({ContactService, CustomerServiceUrl, SystemId}: ServiceOptions): Promise<string> {
  const {ContactUrl, WorkUrl, SecretKey, AppId} = ContactService ?? {};
  let address = plainAddress({CustomerServiceUrl: ContactUrl || CustomerServiceUrl, SystemId});
  if (WorkUrl && SecretKey && AppId) {
    const licence = await DataCipher.encryptService(SecretKey, {SID: SystemId, LanguageCode: 'zh-Hans'});
    // The service reads the licence as it stands, not URL-encoded.
    address = `${WorkUrl}?appId=${AppId}&license=${licence}`;
  }
  if (!isWebAddress(address)) throw new Error('Customer service has no address');
  return address;
}

/** The address that the page wants opened in the system browser. Other schemes would start other apps. */
export function linkToOpen(data: string): string | undefined {
  const link = asRecord(data)?.Url;
  return typeof link === 'string' && isWebAddress(link) ? link : undefined;
}
