import {createDecipheriv} from 'node:crypto';
import {Toast} from '@/core/overlay/Toast';
import {Translator} from '@/i18n';
import {links} from '@/platform/device/links';
import {ServiceLauncher, type ServiceOptions} from './customerService';

jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));

const SecretKey = '00112233445566778899aabbccddeeff';
const ContactService = {ContactUrl: 'https://chat.test', WorkUrl: 'https://work.test', SecretKey, AppId: 'app'};

async function opened(locale: string, options: Partial<ServiceOptions>) {
  jest.clearAllMocks();
  Translator.locale = locale;
  await ServiceLauncher.openUrl({SystemId: '7', ContactService, CustomerServiceUrl: 'https://help.test', ...options});
  return jest.mocked(links.open).mock.lastCall?.[0];
}

test.each([
  [
    1,
    'https://chat.test/?appId=app&navTo=chatDetail',
    '{"SID":"7","LanguageCode":"my","Brand":"KESTOV","OrderCode":"O1"}',
  ],
  [2, 'https://work.test/?appId=app&navTo=historyList', '{"SID":"7","LanguageCode":"my","Brand":"KESTOV"}'],
])('page %p opens at %s with its licence', async (type, page, record) => {
  const [address, licence = ''] =
    (await opened('ms', {type, Brand: 'KESTOV', OrderCode: 'O1'}))?.split('&license=') ?? [];
  const decipher = createDecipheriv('aes-128-ecb', Buffer.from(SecretKey, 'hex'), null);
  expect([address, decipher.update(licence, 'base64', 'utf8') + decipher.final('utf8')]).toEqual([page, record]);
});

test.each([
  ['zh', {}, '0?name=sid(7)&'],
  ['en', {type: 1, SystemId: ''}, '1?'],
  ['th', {type: 2, ContactService: {...ContactService, WorkUrl: ''}}, '2?name=sid(7)&'],
])('in %s with %j the plain address opens', async (locale, options, query) => {
  const address = await opened(locale, options);
  expect(address?.replace(/v=[1-9]\d{6}&/, 'v=N&')).toBe(`https://help.test/${query}v=N&t=1`);
});

test('without a web address nothing opens, and the user is told', async () => {
  expect(await opened('en', {CustomerServiceUrl: ''})).toBeUndefined();
  expect(Toast.showError).toHaveBeenCalled();
});
