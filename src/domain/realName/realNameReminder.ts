import type {RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus} from '@/components/codes/realNameGate';
import type {ThemeKey} from '@/core/look/palettes';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import type {RealNameInfo} from './realNameParams';

type Screen = Pick<BaseScreen, 'alert' | 'navPush' | 'isOnTop'> & {props: {theme: ThemeKey}};

/** Says that a verified name is needed. Who confirms sees their application, or begins one. */
export function remindOfRealName(screen: Screen, info: RealNameInfo, type: RealNameFlowType) {
  if (!screen.isOnTop()) return;
  screen.alert.show({
    theme: screen.props.theme,
    title: t('page.Common_Tip_Warm'),
    content: t('page.Real_Name_Tip_Auth'),
    cancelTitle: t('page.Common_Cancel'),
    confirmTitle: t('page.Common_Confirm'),
    confirmAction: () =>
      examineStatus.includes(info.UserIsRealNameStatus)
        ? screen.navPush('realNameExamine', info)
        : screen.navPush('realNameMethod', {type}),
  });
}
