import {FLOW_TYPES, type RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus, isVerified} from '@/components/codes/realNameGate';
import {parseDate} from '@/core/basics/dateUtil';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {tell, type AlertOwner} from '@/core/overlay/alerts';
import type {Sparse} from '@/core/store/userRecord';
import {doRealNameRefresh} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t, type TextKey} from '@/i18n';

/** Every `BaseScreen` will do. */
export type FriendScreen = Opener & AlertOwner & Pick<BaseScreen, 'readState' | 'navReplace'>;

/** What the user is about to do. A scanned user code may lead to either. */
export const GATE_MODES = {addFriend: 0, transfer: 1, either: 2} as const;
export type GateMode = (typeof GATE_MODES)[keyof typeof GATE_MODES];

type GateConfig = Sparse<{
  IsRealNameAuth: boolean;
  RealNameAuthDetail: Sparse<{AddFriends: boolean; Transfer: boolean; RegitserDate: string}>;
}>;

export function needsVerifiedUser(mode: GateMode, config: GateConfig, RegisterDate: string | undefined): boolean {
  const {AddFriends, Transfer, RegitserDate} = config.RealNameAuthDetail ?? {};
  // False as well when either date is missing or cannot be read.
  const isRecent = parseDate(RegisterDate) >= parseDate(RegitserDate);
  if (mode === GATE_MODES.transfer && isRecent) return true;
  const isFlagged = (mode !== GATE_MODES.transfer && AddFriends) || (mode !== GATE_MODES.addFriend && Transfer);
  return Boolean(config.IsRealNameAuth && isFlagged);
}

type GateOptions = {
  /** Where a verification that begins here ends. */
  type?: RealNameFlowType;
  /** How the real-name screen opens. */
  step?: 'navPush' | 'navReplace';
  /** Neither the action nor a real-name screen follows. */
  onStopped?: () => void;
};

/** Runs the action unless it takes a verified name that the user lacks. It says nothing about the other user. */
export function handleRealNameCheck(screen: FriendScreen, mode: GateMode, action: () => void, more: GateOptions = {}) {
  const {type = FLOW_TYPES.REAL_NAME_AUTH_FRIEND, step = 'navPush', onStopped} = more;
  const {app, user} = screen.readState();
  if (!needsVerifiedUser(mode, app, user.RegisterDate)) return action();

  function follow(info: RealNameInfo) {
    if (!screen.isOnTop()) return onStopped?.();
    if (isVerified(info)) return action();
    tell(screen, {
      title: t('page.Common_Tip_Warm'),
      content: t('page.Real_Name_Tip_Auth'),
      confirmAction: () =>
        examineStatus.includes(info.UserIsRealNameStatus)
          ? screen[step]('realNameExamine', info)
          : screen[step]('realNameMethod', {type}),
      autoCloseAction: onStopped,
    });
  }
  screen.props.dispatch(doRealNameRefresh(follow, {failOut: onStopped}));
}

/** Says that the other user is not verified. */
export const warnOfUnverified = (screen: AlertOwner, text: TextKey, more?: AlertOptions) =>
  tell(screen, {title: t('page.Common_Tip_Warm'), content: t(text), isWarn: true, isCenter: true, ...more});
