import {StatusBar} from 'react-native';
import {handleInitLanguage} from '@/core/language/startLanguage';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {doSilenceLogin} from '@/core/session/doSilenceLogin';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AreaCode} from '@/core/store/appSlice';
import type {RootState} from '@/core/store/state';
import {appRecord} from '@/platform/appRecord';
import {reportError} from '@/platform/services/crashReports';
import {SplashArt} from './SplashArt';
import {retryAlert, startRequest} from './startRequest';

type StoreProps = {updateFinish: boolean};

/** Android may make the screen anew meanwhile, and a second sign-in would end the session of the first. */
let goingOn: Promise<void> | undefined;

/** Shows while the app starts, and then finds out where the user belongs. */
export class SplashScreen extends BaseScreen<'splash', StoreProps> {
  static select = (state: RootState): StoreProps => ({updateFinish: state.app.updateFinish});

  componentDidMount() {
    this.props.dispatch({type: ACTION_TYPES.APP_THEME_CHANGE, payload: appRecord.name});
    if (this.props.updateFinish) this.goOn();
  }

  componentDidUpdate(before: StoreProps) {
    if (this.props.updateFinish && !before.updateFinish) this.goOn();
  }

  private readonly goOn = () => {
    goingOn ??= this.handleAreaCodeGet()
      .catch(reportError)
      .finally(() => (goingOn = undefined));
  };

  private async handleAreaCodeGet() {
    const {dispatch} = this.props;
    const outcome = await dispatch(
      startRequest<AreaCode[]>(API_PATHS.API_GET_AREA_CODE, {AccessCode: appRecord.name.toUpperCase()}),
    );
    if (outcome.kind === 'failed') this.alert.show({...retryAlert(outcome.code, this.goOn), theme: this.props.theme});
    if (outcome.kind !== 'answered') return;
    const areaCodes = Array.isArray(outcome.answer) ? outcome.answer.filter((entry) => entry?.PhoneCode) : null;
    dispatch({type: ACTION_TYPES.APP_GET_AREA_CODE, payload: areaCodes});
    await dispatch(handleInitLanguage());
    await dispatch(doSilenceLogin());
  }

  render() {
    return (
      <>
        <StatusBar barStyle="dark-content" />
        <SplashArt theme={this.props.theme} />
      </>
    );
  }
}
