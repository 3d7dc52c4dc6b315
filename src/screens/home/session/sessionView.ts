import type {TabName} from '../../../core/navigation/routeKinds';
import type {RewardRecord} from '../reward/rewardCalls';

export type SessionAlert = {title: string; confirmTitle: string; confirmAction?: () => void; cancelTitle?: string};

/** What a session asks of the tab bar that carries it. */
export type SessionView = {
  /** Marks a slot, counted from the left, and leaves the tab that shows as it is. */
  highlight: (slot: number) => void;
  /** Closes whatever lies above the tab set, turns to the tab and marks its slot. */
  showTab: (tab: TabName) => void;
  showAlert: (alert: SessionAlert) => void;
  /** From `showAlert` until a button or the back button closes the alert. */
  isAlertShown: () => boolean;
  /** The information dialog. */
  showInfo: (content: string) => void;
  showReward: (reward: RewardRecord) => void;
};
