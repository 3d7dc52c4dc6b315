import {encrypt} from '../../simulator/cipher';
import type {Simulator} from '../../simulator/server';
import type {Account} from '../../simulator/world';
import type {LoginRecord} from '../../src/core/storage/appStorage';

/** Options for a phone on which the account signed in a moment ago, so that the app starts with a silent login. */
export function storedLogin(server: Simulator, account: Account, changes: Partial<LoginRecord> = {}) {
  const {Code, UID, Password, NickName, AvatarId, AvatarImg} = account;
  const uuid = Code.padStart(32, 'A');
  const record: LoginRecord = {
    Account: UID,
    Password,
    UID,
    NickName,
    AvatarId,
    AvatarImg,
    IsRemember: true,
    LoginTime: new Date().toISOString(),
    Token: server.world.signIn(account, {id: uuid, name: 'Test phone'}).token,
    ...changes,
  };
  const localStorage = [
    {name: 'APP_LOGIN', value: encrypt(JSON.stringify(record))},
    {name: 'APP_UUID', value: uuid},
  ];
  return {storageState: {cookies: [], origins: [{origin: server.url, localStorage}]}};
}
