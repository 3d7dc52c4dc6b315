import type {RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus} from '@/components/codes/realNameGate';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask, type AlertOwner} from '@/core/overlay/alerts';
import {t} from '@/i18n';
import type {RealNameInfo} from './realNameParams';

type Screen = AlertOwner & Pick<BaseScreen, 'navPush' | 'isOnTop'>;

/** Says that a verified name is needed. Who confirms sees their application, or begins one. */
export function remindOfRealName(screen: Screen, info: RealNameInfo, type: RealNameFlowType) {
  if (!screen.isOnTop()) return;
  const verify = () =>
    examineStatus.includes(info.UserIsRealNameStatus)
      ? screen.navPush('realNameExamine', info)
      : screen.navPush('realNameMethod', {type});
  ask(screen, t('page.Common_Tip_Warm'), verify, {content: t('page.Real_Name_Tip_Auth')});
}
