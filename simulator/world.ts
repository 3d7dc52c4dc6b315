import {randomUUID} from 'node:crypto';

export const SYSTEM_ID = '7001';
export const CHAT_DOMAIN = 'chat.simulator.test';
export const GROUP_CHAT_DOMAIN = `conference.${CHAT_DOMAIN}`;

/** Spelt as the platform spells it, so that an answer can pick its fields from here. */
export type Account = {
  UID: string;
  Password: string;
  /** The payment PIN; empty while none is set. */
  Pin: string;
  Code: string;
  UserType: number;
  ParentLevel: number;
  NickName: string;
  AvatarId: number;
  AvatarImg: string;
  AreaCode: string;
  Mobile: string;
  Email: string;
  Currency: string;
  /** The chat account. */
  CurrentAccount: string;
  /** The chat password. */
  Default: string;
  SignatureInfo?: string;
  /** Whether others may find the user by a contact, and by UID. They may unless told otherwise. */
  IsShowPhone?: boolean;
  IsShowPlayerCode?: boolean;
  /** The user under whom this one registered. */
  ReferrerCode?: string;
  /** A device that the account has not used before must be bound with a code. */
  ChecksDevices?: boolean;
  MustChangePassword?: boolean;
  /** What every sign-in is answered with: 2 while the account is on hold, 4 when its area is barred. */
  BandingType?: number;
};

export function account(
  Code: string,
  UID: string,
  NickName: string,
  UserType: number,
  more: Partial<Account> = {},
): Account {
  return {
    UID,
    Password: 'demo1234',
    Pin: '246810',
    Code,
    UserType,
    ParentLevel: 0,
    NickName,
    AvatarId: Number(Code.at(-1)),
    AvatarImg: '',
    AreaCode: '60',
    Mobile: `1230${Code}`,
    Email: `${UID.toLowerCase()}@example.com`,
    Currency: 'MYR',
    CurrentAccount: `chat${Code}@${CHAT_DOMAIN}`,
    Default: `chat-${Code}`,
    ...more,
  };
}

/** The accounts that every world starts with. */
export const ACCOUNTS = {
  player: account('10001', 'PLAYER001', 'Aisyah', 11, {ReferrerCode: '20001'}),
  secondPlayer: account('10002', 'PLAYER002', 'Wei Ming', 11),
  thaiPlayer: account('10003', 'PLAYER003', 'Somchai', 11, {AvatarId: 24, AreaCode: '66', Currency: 'THB'}),
  indonesianPlayer: account('10004', 'PLAYER004', 'Budi', 11, {AreaCode: '62', Currency: 'IDR'}),
  playerWithoutPin: account('10005', 'PLAYER005', 'Linh', 11, {Pin: ''}),
  vietnamesePlayer: account('10006', 'PLAYER006', 'Huong', 11, {AreaCode: '84', Currency: 'VND'}),
  member: account('20001', 'MEMBER001', 'Farid', 10, {AvatarId: 16}),
  agent: account('30002', 'AGENT001', 'Mei Ling', 1, {AvatarId: 25, ParentLevel: 1}),
  subAgent: account('30003', 'AGENT002', 'Rajesh', 1, {AvatarId: 28, ParentLevel: 2}),
  creditMember: account('40004', 'CREDIT001', 'Hafiz', 9),
  creditPlayer: account('50005', 'CREDIT002', 'Nurul', 15),
  house: account('60006', 'HOUSE001', 'Head Office', 50),
  onNewDevice: account('70001', 'DEVICE001', 'Kumar', 11, {ChecksDevices: true}),
  withoutContact: account('70002', 'CONTACT001', 'Siti', 11, {Mobile: '', Email: ''}),
  withOldPassword: account('70003', 'RESET001', 'Anan', 11, {MustChangePassword: true}),
  onHold: account('70004', 'HOLD001', 'Dewi', 11, {BandingType: 2}),
  inBarredArea: account('70005', 'ABROAD001', 'Minh', 11, {BandingType: 4}),
} as const satisfies Record<string, Readonly<Account>>;

export const isReadyMade = ({Code}: Account) => Object.values(ACCOUNTS).some((each) => each.Code === Code);

export type Device = {id: string; name: string};

export type Session = {
  token: string;
  account: Account;
  device: Device;
  /** The order tokens that are still good. Empty it to have the app meet a stale one. */
  orderTokens: Set<string>;
  /** The device on which the account has signed in since. */
  replacedBy?: Device;
};

/** Everything that one running simulator knows. */
export class World {
  /** Says something to whoever runs the simulator. */
  tell: (line: string) => void = () => {};
  readonly accounts: Account[] = Object.values(ACCOUNTS).map((each) => ({...each}));
  /** By login token. */
  readonly sessions = new Map<string, Session>();

  /** By UID or e-mail address in any letter case, by phone number or by user code. */
  findAccount(name: string): Account | undefined {
    const wanted = name.toLowerCase();
    return this.accounts.find(({UID, Email, AreaCode, Mobile, Code}) =>
      [UID, Email, Mobile && AreaCode + Mobile, Code].some((own) => own && own.toLowerCase() === wanted),
    );
  }

  /** An account has one session: an earlier one on this device ends, one on another device learns of this one. */
  signIn({Code}: Pick<Account, 'Code'>, device: Device = {id: '', name: 'Simulator'}): Session {
    const owner = this.accounts.find((each) => each.Code === Code);
    if (!owner) throw new Error(`No account has the code ${Code}`);
    for (const earlier of this.sessions.values()) {
      if (earlier.account !== owner) continue;
      if (earlier.device.id === device.id) this.signOut(earlier.token);
      else earlier.replacedBy = device;
    }
    const session = {token: `login-${randomUUID()}`, account: owner, device, orderTokens: new Set<string>()};
    this.sessions.set(session.token, session);
    return session;
  }

  signOut(token: string): void {
    this.sessions.delete(token);
  }
}

/** What an area keeps in a world, made on first use: `const walletsOf = areaState(() => new Map())`. */
export function areaState<State>(create: (world: World) => State): (world: World) => State {
  const states = new WeakMap<World, State>();
  return (world) => {
    const state = states.get(world) ?? create(world);
    states.set(world, state);
    return state;
  };
}

/** What every way of signing in answers. */
export function loginResult({token, account: user}: Session) {
  const {Code, UID, UserType, NickName, AvatarId, AvatarImg, Email} = user;
  const PhoneNo = user.Mobile && user.AreaCode + user.Mobile;
  return {
    Token: token,
    BandingType: 0,
    SystemId: SYSTEM_ID,
    Code,
    UID,
    UserType,
    NickName,
    AvatarId,
    AvatarImg,
    PhoneNo,
    Email,
  };
}
