import {InfoDialog} from '@/components/sheets/InfoDialog';
import type {ThemeKey} from '@/core/look/palettes';
import {joinAddress} from '@/core/network/addresses';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {AppDispatch} from '@/core/store/state';
import {t, toWireLanguage} from '@/i18n';

export type AgreementQuery = {api: string; fields: object};

export const AGREEMENTS = {
  /** What somebody who registers under this referrer agrees to. */
  beforeLogin: (UserId: string | number) => ({api: API_PATHS.API_AUTH_PROTOCOL, fields: {UserId, Type: 1}}),
  signedIn: {api: API_PATHS.API_USER_PROTOCOL, fields: {Type: 2}},
};

/** Every `BaseScreen` will do. */
type Screen = {props: {theme: ThemeKey; dispatch: AppDispatch}; isOnTop(): boolean};

/** Asks where the agreement lies, fetches it and shows it, unless the user has left the screen by then. */
export function showAgreement(screen: Screen, {api, fields}: AgreementQuery) {
  const {dispatch} = screen.props;
  const {app, i18n} = dispatch((_, getState) => getState());

  function show(file: {Comment?: string} | null) {
    if (!screen.isOnTop()) return;
    InfoDialog.show({theme: screen.props.theme, title: t('page.Common_Service_Agreement'), content: file?.Comment});
  }

  function doAuthProtocolContentGet(path: string | null) {
    if (path) dispatch(callApi({api: joinAddress(app.ImageUrl, path), method: 'GET', loading: false, success: show}));
  }

  const body = JSON.stringify({LanguageCode: toWireLanguage(i18n.locale), ...fields});
  dispatch(callApi({api, body, success: doAuthProtocolContentGet}));
}
