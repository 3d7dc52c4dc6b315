import {open, refuse, signedIn, type Area} from '../area';
import {areaState, loginResult, type Account, type World} from '../world';
import {indexConfig, versionConfig} from './serverConfig';

/** What both ways of signing in send, as far as the platform looks at it. */
export type LoginBody = {UserCode?: string; UserPassword?: string; DeviceUId?: string; DeviceName?: string};

type Releases = {
  /** The `IsUpdate` of the version answer: 1 demands the app package, 2 a hot update. */
  demanded: number;
  /** What the browser's version file names. */
  hotUpdate: {label: string; description: string} | null;
};

/** Tests change it to have the app meet an update. */
export const releasesOf = areaState<Releases>(() => ({demanded: 0, hotUpdate: null}));

/** Starts a session for the account on the caller's device, and gives the answer that says so. */
export const signInAnswer = (world: World, account: Account, {DeviceUId = '', DeviceName = ''}: LoginBody) =>
  loginResult(world.signIn(account, {id: DeviceUId, name: DeviceName}));

const AREA_CODES = [
  {PhoneCode: '60', CountryCode: 'MY'},
  {PhoneCode: '66', CountryCode: 'TH'},
  {PhoneCode: '62', CountryCode: 'ID'},
  {PhoneCode: '84', CountryCode: 'VI'},
];

const RELEASE_PASSWORD = '2468';

const PACKAGE_SIZE = 2_000_000;

export const startArea: Area = {
  api: {
    API_HOST: {
      '/Home/GetAppVersion': open(({world, origin}) => ({
        IsUpdate: releasesOf(world).demanded,
        Config: versionConfig(origin),
      })),
    },
    ConfigApi: {
      '/Home/Index': open(({origin}) => indexConfig(origin)),
      '/Home/GetAreaPhoneCode': open(() => AREA_CODES),
    },
    APIUrl: {
      '/Login/SilentLogin': signedIn<LoginBody>(({world, session, account, body}) => {
        const isOwner = world.findAccount(body.UserCode ?? '') === account && body.UserPassword === account.Password;
        if (!isOwner) refuse('E105');
        world.signOut(session.token);
        return signInAnswer(world, account, body);
      }),
      '/Version/GetNewAppVersion': signedIn(({world}) => ({IsUpdate: releasesOf(world).demanded, AppVersion: '9.0.0'})),
      '/Version/VersionPassWordVerify': signedIn(({origin, body}) =>
        body.PassWord === RELEASE_PASSWORD ? {Config: versionConfig(origin)} : refuse('E291'),
      ),
      '/Login/PlayerLogout': signedIn(({world, session}) => world.signOut(session.token)),
    },
  },
  files: {
    '/hot-update.json': (_, {world}) => ({type: 'application/json', body: JSON.stringify(releasesOf(world).hotUpdate)}),
    '/download/app.apk': () => ({type: 'application/vnd.android.package-archive', body: new Uint8Array(PACKAGE_SIZE)}),
  },
};
