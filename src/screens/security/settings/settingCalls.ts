import {applyLanguage} from '@/core/language/startLanguage';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {toWireLanguage, type LanguageCode} from '@/i18n';

/** By what others may find the user. The platform's switch for the phone is the one that the e-mail row works. */
export const PrivacySwitch = {CONTACT: 1, UID: 2} as const;

export const doPrivacySwitch =
  (OperationType: number, SwitchValue: boolean): AppThunk =>
  (dispatch, getState) => {
    const success = () => {
      const {IsShowPhone, IsShowPlayerCode} = getState().user;
      const isOn = OperationType === PrivacySwitch.CONTACT ? IsShowPhone : IsShowPlayerCode;
      // The action turns the switch over. A second press, or the account itself, may have come before this answer.
      if (isOn !== SwitchValue) dispatch({type: ACTION_TYPES.PRIVACY_SWITCH, payload: OperationType});
    };
    dispatch(callApi({api: API_PATHS.API_SETTING_SWITCH, body: JSON.stringify({SwitchValue, OperationType}), success}));
  };

export const doLanguageChange =
  (language: LanguageCode, done: () => void): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi({
        api: API_PATHS.API_CHANGE_LANGE,
        body: JSON.stringify({Language: toWireLanguage(language)}),
        success: () => dispatch(applyLanguage(language)),
        done,
      }),
    );
