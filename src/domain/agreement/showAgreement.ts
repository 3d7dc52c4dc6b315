import {InfoDialog} from '@/components/sheets/InfoDialog';
import type {ThemeKey} from '@/core/look/palettes';
import {API_PATHS} from '@/core/network/apiPaths';
import type {AppDispatch} from '@/core/store/state';
import {t} from '@/i18n';
import {doAboutProtocolGet, protocolOf, type ProtocolQuery} from './protocolText';

export const AGREEMENTS = {
  /** What somebody who registers under this referrer agrees to. */
  beforeLogin: (UserId: string | number) => ({api: API_PATHS.API_AUTH_PROTOCOL, fields: {UserId, Type: 1}}),
  signedIn: protocolOf(2),
};

/** Every `BaseScreen` will do. */
type Screen = {props: {theme: ThemeKey; dispatch: AppDispatch}; isOnTop(): boolean};

/** Reads the agreement and shows it, unless the user has left the screen by then. */
export function showAgreement(screen: Screen, query: ProtocolQuery) {
  function success(content: string) {
    if (!screen.isOnTop()) return;
    InfoDialog.show({theme: screen.props.theme, title: t('page.Common_Service_Agreement'), content});
  }
  screen.props.dispatch(doAboutProtocolGet(query, {success}));
}
