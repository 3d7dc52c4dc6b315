import {useImperativeHandle, useState, type Ref} from 'react';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {useAppDispatch} from '@/core/store/hooks';
import {doRewardQuery, doRewardReceive, type RewardRecord} from './rewardCalls';
import {RewardDialog, type ShownReward} from './RewardDialog';

export type RewardPopupHandle = {
  /** Asks whether the reward has been claimed, and shows it. */
  handleRewardQuery: (reward: RewardRecord) => void;
};

/** All that a screen needs to let the user look at a reward and claim it. */
export function RewardPopup({ref}: {ref: Ref<RewardPopupHandle>}) {
  const dispatch = useAppDispatch();
  const [shown, show] = useState<ShownReward>();
  const [isClaiming, showLoaing] = useState(false);
  const hide = () => show(undefined);

  useImperativeHandle(
    ref,
    () => ({
      handleRewardQuery: (reward) => dispatch(doRewardQuery(reward, (IsReceive) => show({...reward, IsReceive}))),
    }),
    [dispatch],
  );

  function handleRewardReceive(reward: RewardRecord) {
    if (isClaiming) return;
    showLoaing(true);
    dispatch(
      doRewardReceive(reward, {
        success: () => show({...reward, IsReceive: true}),
        failOut: hide,
        done() {
          showLoaing(false);
          // Also after a lost answer, since the reward may have been booked.
          emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
        },
      }),
    );
  }

  return shown && <RewardDialog extras={shown} loading={isClaiming} callback={handleRewardReceive} onClose={hide} />;
}
