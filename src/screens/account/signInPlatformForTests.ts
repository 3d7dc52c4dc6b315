import {decrypt, encrypt} from '../../../simulator/cipher';

/**
 * What becomes of a request: it is answered, refused, or lost on its way; or it takes effect and its answer is lost, or
 * comes late, which may be never.
 */
export const FATES = ['answered', 'refused', 'lost', 'answerLost', 'answerLate'] as const;
export type Fate = (typeof FATES)[number];

type Account = {
  UID: string;
  Email: string;
  Password: string;
  mustChange?: boolean;
  /** What else the platform demands before it lets the account in: 1 is a contact, 3 this device. */
  BandingType?: number;
};
type Fields = Partial<Record<string, string>>;
type Answer = {Status: string; data?: object};

const OK: Answer = {Status: 'S100'};

/** A platform that keeps books of its accounts, and of who is signed in. */
export class SignInPlatform {
  readonly accounts: [Account, Account] = [
    {UID: 'ALI001', Email: 'ali@x.test', Password: 'first1'},
    {UID: 'siti02', Email: 'siti@x.test', Password: 'first2'},
  ];
  /** By token. */
  readonly sessions = new Map<string, Account>();
  /** Of the next request. */
  fate: Fate = 'answered';
  /** Whether the user has typed what the phone signs in with. */
  isTyped = false;
  /** What the phone has tried to sign in with in vain, and of itself. */
  readonly refused: Fields[] = [];
  /** Each sends an answer that has waited. */
  late: (() => void)[] = [];
  /** Passwords of which the phone can't know yet that another one has changed them. */
  private readonly outdated = new Set<string>();
  private lastToken = 0;

  find(name = '') {
    const isName = (own: string) => own.toUpperCase() === name.toUpperCase();
    return this.accounts.find(({UID, Email}) => isName(UID) || isName(Email));
  }

  /** Whether the phone may offer to sign in with them. */
  accepts(name?: string, password?: string) {
    const account = this.find(name);
    return account?.Password === password || this.outdated.has(`${account?.UID} ${password}`);
  }

  changeElsewhere(account: Account, password: string) {
    this.outdated.add(`${account.UID} ${account.Password}`);
    account.Password = password;
  }

  private signIn({UserCode, UserPassword}: Fields): Answer {
    const account = this.find(UserCode);
    if (!account || account.Password !== UserPassword) {
      if (!this.isTyped && !this.accepts(UserCode, UserPassword)) this.refused.push({UserCode, UserPassword});
      return {Status: 'E105'};
    }
    for (const [token, owner] of this.sessions) if (owner === account) this.sessions.delete(token);
    const Token = `token${++this.lastToken}`;
    this.sessions.set(Token, account);
    const {UID, Email, mustChange, BandingType = 0} = account;
    const data = {Token, Code: UID, UID, Email, UserType: 11, BandingType};
    return {Status: mustChange ? 'S106' : 'S100', data};
  }

  private setPassword(account: Account | undefined, Password = ''): Answer {
    if (!account) return {Status: 'E107'};
    Object.assign(account, {Password, mustChange: false});
    return OK;
  }

  private carryOut(path: string, fields: Fields, token: string): Answer {
    const owner = this.sessions.get(token);
    const found = () => this.accounts.filter(({Email}) => Email === fields.Email);
    if (path === 'LoginIn') return this.signIn(fields);
    if (path === 'CheckVailCode') return {...OK, data: found().map(({UID}) => ({UID, UserId: UID}))};
    if (path === 'ForgetPassword') return this.setPassword(this.find(fields.UserId), fields.NewPassword);
    if (!owner) return {Status: 'E103'};
    if (path === 'SilentLogin') return this.signIn(fields);
    if (path === 'PlayerLogout') this.sessions.delete(token);
    if (path === 'BindingPlayerEmail') owner.Email = fields.Email ?? '';
    if (path !== 'ChangePassWord') return OK;
    return fields.OldPassWord === owner.Password ? this.setPassword(owner, fields.NewPassword) : {Status: 'E105'};
  }

  private async meet(carryOut: () => Answer): Promise<Answer> {
    const {fate} = this;
    this.fate = 'answered';
    if (fate === 'refused') return {Status: 'E100'};
    const answer = fate === 'lost' ? undefined : carryOut();
    if (!answer || fate === 'answerLost') throw new Error('No connection');
    if (fate === 'answerLate') await new Promise<void>((send) => this.late.push(send));
    return answer;
  }

  /** A password that was refused, or that another has taken the place of, is known to be outdated. */
  private learn({UserCode, UserPassword}: Fields, Status: string) {
    const uid = this.find(UserCode)?.UID;
    const used = `${uid} ${UserPassword}`;
    if (Status === 'E105') this.outdated.delete(used);
    if (Status === 'S100' || Status === 'S106')
      this.outdated.forEach((each) => each !== used && each.startsWith(`${uid} `) && this.outdated.delete(each));
  }

  readonly fetch = async (
    address: string,
    {body, headers, signal}: {body: string; headers: Record<string, string>; signal: AbortSignal},
  ) => {
    const fields = (body ? JSON.parse(decrypt(body)) : {}) as Fields;
    const path = address.split('/').at(-1) ?? '';
    const token = headers.Authorization?.replace('Bearer ', '') ?? '';
    const {Status, data} = await this.meet(() => this.carryOut(path, fields, token));
    // The phone does not hear an answer for which it has stopped waiting.
    if (fields.UserPassword && !signal.aborted) this.learn(fields, Status);
    return new Response(JSON.stringify({Status, Data: data && encrypt(JSON.stringify(data))}));
  };
}
