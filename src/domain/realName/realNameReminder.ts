import type {RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus} from '@/components/codes/realNameGate';
import type {ThemeKey} from '@/core/look/palettes';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {t} from '@/i18n';
import {doRealNameCheck} from './realNameCheck';
import type {RealNameInfo} from './realNameParams';

type Screen = Pick<BaseScreen, 'alert' | 'navPush' | 'isOnTop'> & {props: {theme: ThemeKey}};

/** Reads the record and stores its status. Unless told otherwise it sends no body and shows no overlay. */
export const doRealNameStatusGet =
  (then: (info: RealNameInfo) => void, {loading = false, sendsLanguage = false} = {}): AppThunk =>
  (dispatch) => {
    function store(info: RealNameInfo) {
      dispatch({type: ACTION_TYPES.APP_REAL_NAME_STATSU_CHANGE, payload: info.UserIsRealNameStatus});
      then(info);
    }
    dispatch(doRealNameCheck(store, loading, sendsLanguage));
  };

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
