import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {realNameScreen} from '@/components/codes/realNameGate';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {toWireLanguage, Translator} from '@/i18n';
import type {RealNameInfo} from './realNameParams';

/** Reads the user's real-name record. A failure shows its toast. */
export const doRealNameCheck = (success: (info: RealNameInfo) => void, loading = false, sendsLanguage = true) =>
  callApi<RealNameInfo | null | undefined>({
    api: API_PATHS.API_REAL_NAME_GET,
    body: sendsLanguage ? JSON.stringify({Language: toWireLanguage(Translator.locale)}) : undefined,
    loading,
    success: (info) => info && success(info),
  });

/** Opens the user's verification, or the choice of a method while there is none. */
export function openRealName(screen: Opener, loading = false) {
  screen.props.dispatch(
    doRealNameCheck((info) => {
      if (!screen.isOnTop()) return;
      const target = realNameScreen(info, FLOW_TYPES.REAL_NAME_AUTH_MY);
      if (target.routeName === 'realNameExamine') screen.navPush(target.routeName, target.params);
      else screen.navPush(target.routeName, target.params);
    }, loading),
  );
}
