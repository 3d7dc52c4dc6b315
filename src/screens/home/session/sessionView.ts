import type {RewardRecord} from '../reward/rewardCalls';

export type SessionAlert = {title: string; confirmTitle: string; confirmAction?: () => void; cancelTitle?: string};

/** What a session asks of the tab bar that carries it. */
export type SessionView = {
  showAlert: (alert: SessionAlert) => void;
  /** From `showAlert` until a button or the back button closes the alert. */
  isAlertShown: () => boolean;
  /** The information dialog. */
  showInfo: (content: string) => void;
  showReward: (reward: RewardRecord) => void;
};
