import type {AppAction} from './actions';
import {appReducer, type AppState} from './appSlice';

const initial = appReducer(undefined, {type: 'none'});
const after = (...actions: AppAction[]) => actions.reduce(appReducer, initial);
const config = (response: object): AppAction => ({type: 'APP_INIT_CONFIG', response});
const error = (Status: string): AppAction => ({type: 'APP_SHOW_ERROR', payload: {showError: true, showInfo: {Status}}});
const login: AppAction = {type: 'APP_LOGIN', payload: {Token: 't', BandingType: 0, UserType: 11, Code: '1', UID: 'A'}};
const wallets: AppAction = {type: 'APP_GET_USER', payload: {CurrencyList: [{Currency: 'MYR'}, {Currency: 'THB'}]}};
const counters: AppAction = {type: 'APP_CHANGE_PUSH_ACTION', payload: {messageId: 9, noticeNum: 3, msgNum: 2}};

test.each<[string, AppAction[], Partial<AppState>]>([
  [
    'a second configuration replaces whole fields and keeps the others',
    [config({APIUrl: 'a', ContactService: {AppId: '1', WorkUrl: 'w'}}), config({ContactService: {AppId: '2'}})],
    {APIUrl: 'a', ContactService: {AppId: '2'}},
  ],
  [
    "the configuration cannot overwrite the app's own state",
    [config({Currency: 'MYR', guid: 'X', showError: true, updateFinish: true, CustomerServiceUrl: 'help'})],
    {CustomerServiceUrl: 'help'},
  ],
  [
    'an account without a currency list keeps the last one',
    [wallets, {type: 'APP_GET_USER', payload: {Currency: 'IDR'}}],
    {Currency: [{Currency: 'MYR'}, {Currency: 'THB'}]},
  ],
  [
    'an empty currency list stands for the main currency',
    [wallets, {type: 'APP_GET_USER', payload: {CurrencyList: [], Currency: 'IDR'}}],
    {Currency: [{Currency: 'IDR'}]},
  ],
  [
    'a counter takes 0 but nothing below',
    [counters, {type: 'APP_CHANGE_PUSH_ACTION', payload: {noticeNum: 0, msgNum: -1}}],
    {messageId: 9, msgNum: 2},
  ],
  [
    'logout clears the counters, the wallets and the dialog, and keeps the rest',
    [config({APIUrl: 'a'}), counters, wallets, error('E103'), {type: 'APP_MONEY_SHOW'}, {type: 'APP_LOGOUT'}],
    {APIUrl: 'a', showMoney: true, showInfo: {Status: 'E103'}},
  ],
  ['a sign-in closes a stale session dialog', [error('E103'), login], {showInfo: {Status: 'E103'}}],
  ['a sign-in leaves a demanded update', [error('S111'), login], {showError: true, showInfo: {Status: 'S111'}}],
  [
    "a screen's message does not inherit the last answer",
    [error('S111'), {type: 'APP_SHOW_ERROR', payload: {showError: true, errorInfo: 'Key'}}],
    {showError: true, showInfo: '', errorInfo: 'Key'},
  ],
  [
    'maintenance with a record',
    [{type: 'APP_CONFIG_MAINTAIN', payload: {Date: 'noon', CustomerServiceUrl: 'new'}}],
    {maintain: true, maintainTime: 'noon', CustomerServiceUrl: 'new'},
  ],
  [
    'maintenance with a bare time',
    [config({CustomerServiceUrl: 'old'}), {type: 'APP_CONFIG_MAINTAIN', payload: 'noon'}],
    {maintain: true, maintainTime: 'noon', CustomerServiceUrl: 'old'},
  ],
  ['maintenance without data', [{type: 'APP_CONFIG_MAINTAIN', payload: null}], {maintain: true}],
  ['no area codes mean Malaysia', [{type: 'APP_GET_AREA_CODE'}], {areaCodeArr: [{PhoneCode: '60', CountryCode: 'MY'}]}],
  ['the device id loses every dash', [{type: 'APP_SET_GUID', payload: 'ab-0c-d1'}], {guid: 'AB0CD1'}],
  ['the start signal toggles', [{type: 'APP_CHANGE_UPDATE_STATUS'}, {type: 'APP_CHANGE_UPDATE_STATUS'}], {}],
])('%s', (_, actions, changes) => {
  expect(after(...actions)).toEqual({...initial, ...changes});
});
