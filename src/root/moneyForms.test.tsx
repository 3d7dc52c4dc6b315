import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {CreditTransferInOutScreen} from '@/screens/credit/change/CreditTransferInOutScreen';
import {TransferBankInScreen} from '@/screens/payments/topUp/TransferBankInScreen';
import {TransferOutScreen} from '@/screens/payments/withdrawal/TransferOutScreen';
import {SendRedPacketGroupScreen} from '@/screens/redPacket/chat/SendRedPacketScreens';
import {RedSendScreen} from '@/screens/redPacket/issue/RedSendScreen';

beforeAll(() => jest.useFakeTimers());
afterEach(() => wait(2000));

const wallet = {CashBalance: 90, AccountBalance: 90, IsSettingServicePassWord: true};
const setting = {
  replies: {
    [API_PATHS.API_WALLET_QUERY]: ok(wallet),
    [API_PATHS.API_ANGPAO_SETTING_GET]: ok({...wallet, Setting: {ReceiveNumLimit: 9}}),
    [API_PATHS.API_GET_CREDIT_INFO]: ok({PlayerBalance: 90, MemberBalance: 90}),
  },
  state: {app: {IsVerifyWithdrawalPaymentCode: true}, user: {Currency: 'MYR', IsSettingServicePassWord: true}},
};
const BANK = {IsVip: false, Currency: 'MYR', IsBindSuperiorBank: true, SuperiorBankId: 1};
const CARD = {Id: 7, BankName: 'Maybank', BankCard: '51401231', BankAccountName: 'Aisyah'};
const GROUP = {id: 'row', chatId: 'room', chatCode: 'room', groupId: 5, membersNum: 3};
const PLAYER = {UserId: '5', FullName: 'Nurul', type: 0};

test.each([
  [
    'Next',
    'Amount (MYR)',
    API_PATHS.API_BANK_IN,
    () => openRoute('transferBankIn', TransferBankInScreen, BANK, setting),
  ],
  [
    'Submit',
    'Withdrawal amount (MYR)',
    API_PATHS.API_WITHDRAW,
    () => openRoute('transferOut', TransferOutScreen, {Currency: 'MYR', RealName: 'Aisyah', BankList: [CARD]}, setting),
  ],
  [
    'Submit',
    'Amount',
    API_PATHS.API_PLAYER_CREDIT_CHANGE,
    () => openRoute('C_TransferInOut', CreditTransferInOutScreen, PLAYER, setting),
  ],
  [
    'Send',
    'Amount (MYR)',
    API_PATHS.API_RED_BAG_SEND,
    () => openRoute('sendRedPacketGroup', SendRedPacketGroupScreen, {chat: GROUP}, setting),
  ],
  ['Send Ang pao', 'lump sum', API_PATHS.API_ANGPAO_GENERATION, () => openRoute('redSend', RedSendScreen, {}, setting)],
])(
  '"%s" pays the %s that was typed last, though a slow phone has not drawn it yet',
  async (button, field, api, open) => {
    const {sentTo} = open();
    await wait();
    if (screen.queryByLabelText('Quantity')) type('Quantity', '2');
    const typeAndPress = async (amount: string) => {
      type(field, '5');
      act(() => {
        type(field, amount);
        fireEvent.press(screen.getByRole('button', {name: button}));
      });
      await wait();
      if (screen.queryByRole('button', {name: '1'})) for (const digit of '246810') await press(digit);
    };
    await typeAndPress('0');
    expect(sentTo(api)).toEqual([]);
    await typeAndPress('52');
    expect(sentTo(api).map((body) => JSON.stringify(body))).toEqual([expect.stringContaining('"52.00"')]);
  },
);
