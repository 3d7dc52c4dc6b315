import {Keyboard} from 'react-native';
import type {ThemeKey} from '@/core/look/palettes';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {callApi} from '@/core/network/callApi';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {AppDispatch} from '@/core/store/state';
import {CodeMachine, type CodeHost, type CodeSetup} from './codeMachine';
import type {CodeOwner, CodeRules} from './codeRules';

type Screen = Pick<BaseScreen, 'alert' | 'after' | 'isOnTop' | 'forceUpdate'> & {
  props: {theme: ThemeKey; dispatch: AppDispatch};
};

/** Owner and contacts are those of the user in the store, unless given here. */
type CodeOptions = Partial<CodeOwner & Pick<CodeSetup, 'bound' | 'onError' | 'typedUid'>>;

const hostOf = (screen: Screen): CodeHost => ({
  request: (description) => screen.props.dispatch(callApi(description)),
  redraw: () => screen.forceUpdate(),
  after: (ms, step) => screen.after(ms, step),
  isOnTop: () => screen.isOnTop(),
  dismissKeyboard: () => Keyboard.dismiss(),
  tell: (notice) => {
    if ('toast' in notice) Toast.showError({title: notice.toast});
    else tell(screen, notice);
  },
});

/**
 * A screen's one-time code: `private readonly code = createCodeMachine(this, CODE_RULES.register, {UserId})`.
 * The screen is drawn again when its outline changes, hands it to the widgets of this folder, and has nothing to clean up.
 */
export function createCodeMachine(screen: Screen, rules: CodeRules, options: CodeOptions = {}) {
  const {app, user} = screen.props.dispatch((_, getState) => getState());
  return new CodeMachine(hostOf(screen), rules, {
    owner: {UID: options.UID ?? user.UID, UserId: options.UserId ?? user.Code},
    bound: options.bound ?? {areaCode: user.AreaCode, phone: user.Mobile, email: user.Email},
    areaCodes: app.areaCodeArr ?? [],
    verifyConfig: app.VerifyConfig,
    onError: options.onError,
    typedUid: options.typedUid,
  });
}
