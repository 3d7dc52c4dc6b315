import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {t} from '@/i18n';
import {TransferCurrencyScreen} from './TransferCurrencyScreen';

jest.useFakeTimers();

const RATE = API_PATHS.API_TRANSFER_CURRENCY_RATE;
const DOLLARS = {MinFaceValue: 1, ExchangeRate: 4.7123, SourceCurrencyBalance: 500, TargetCurrencyBalance: 30};

async function open(terms: object | 'offline' = {}) {
  const params = {SourceCurrency: 'USD', TargetCurrency: 'MYR', List: []};
  const replies = {
    [RATE]: terms === 'offline' ? terms : ok({...DOLLARS, ...terms}),
    [API_PATHS.API_USER_PROTOCOL]: ok(''),
  };
  const app = openRoute('transferCurrency', TransferCurrencyScreen, params, {replies});
  await wait();
  return app;
}

const amounts = () => ['From', 'To'].map((label): unknown => screen.getByLabelText(label).props.value);

function visit(label: string) {
  fireEvent(screen.getByLabelText(label), 'focus');
  fireEvent(screen.getByLabelText(label), 'blur');
}

test('the two fields follow each other, and entering or leaving one moves neither', async () => {
  await open();
  type('To', '7.77');
  expect(amounts()).toEqual(['1.64', '7.77']);
  visit('From');
  expect(amounts()).toEqual(['1.64', '7.77']);
  type('From', '300');
  visit('From');
  visit('To');
  expect(amounts()).toEqual(['300.00', '1,413.69']);
  type('From', '');
  expect(amounts()).toEqual(['', '']);
});

test('a swap holds the amount to the new balance, and a rate that fails changes nothing', async () => {
  const {replies} = await open();
  await press('All');
  replies[RATE] = ok({MinFaceValue: 1, ExchangeRate: 0.2, SourceCurrencyBalance: 30, TargetCurrencyBalance: 500});
  await press('USD ⇌ MYR');
  expect(amounts()).toEqual(['30.00', '6.00']);
  expect(screen.getByText('Balance：USD 500.00')).toBeTruthy();

  replies[RATE] = 'offline';
  await press('MYR ⇌ USD');
  await wait(3000);
  expect(amounts()).toEqual(['30.00', '6.00']);
  expect(screen.getByText('Balance：USD 500.00')).toBeTruthy();
});

test('before the rate has come no figure shows, and Next asks again; what was typed stands above a smaller balance', async () => {
  const {replies} = await open('offline');
  await wait(3000);
  expect(screen.getAllByText(/：(USD |MYR )?--$/)).toHaveLength(3);
  type('From', '9000');
  replies[RATE] = ok({...DOLLARS, IsSettingServicePassWord: true});
  await press('Next');
  expect(amounts()).toEqual(['9,000', '42,410.70']);
  expect([shows('Payment PIN'), shows('Insufficient balance')]).toEqual([false, true]);
  expect(screen.getByRole('button', {name: 'Next'})).toBeDisabled();
});

test.each([
  ['From', '300', 'To'],
  ['To', '7.77', 'From'],
])(
  'what was typed in %s outlasts an unknown rate, whichever field is entered meanwhile',
  async (typed, text, other) => {
    const {replies} = await open();
    type(typed, text);
    const before = amounts();
    replies[RATE] = 'offline';
    act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
    await wait(4000);
    expect(screen.getByLabelText(other).props.value).toBe('');
    visit(other);
    replies[RATE] = ok(DOLLARS);
    await wait(10_000);
    expect(amounts()).toEqual(before);
  },
);

async function exchange(reply: Reply) {
  const {replies, top} = await open({IsSettingServicePassWord: true});
  replies[API_PATHS.API_TRANSFER_EXCHANGE] = reply;
  type('From', '300');
  await press('Next');
  for (const name of '246810') fireEvent.press(screen.getByRole('button', {name}));
  await wait();
  await wait();
  return top()?.params;
}

test('who turns out to have no PIN is offered to choose one', async () => {
  await exchange({Status: 'E259'});
  expect(shows(t('page.Pin_Set_Alert'))).toBe(true);
});

test('the gaps of a receipt are filled with what was confirmed', async () => {
  const receipt = await exchange(ok({SourceAmount: null, ExchangeRate: 4.7}));
  expect(receipt).toMatchObject({SourceAmount: '300.00', TargetAmount: '1413.69', ExchangeRate: 4.7});
});
