/*
 * Mounts the app's own navigator around a small route table, so that the web screens can be opened
 * with chosen params. The splash route and the tabs all show one list: an address field, a row for
 * each page type and a row for customer service. The typed address lives in the list's state and
 * travels to `commonWeb` as a route param. On mount the page dispatches a login and then the
 * config with the service addresses, and what the store holds in `app.showInfo` is printed below
 * the navigator.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {SettingRow} from '@/components/rows/SettingRow';
import {TextInput} from '@/core/look/TextInput';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {HigherAppContainer} from '@/core/navigation/HigherAppContainer';
import {goBack} from '@/core/navigation/navActions';
import type {RouteTable} from '@/core/navigation/routeTable';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {WebPageType} from '@/domain/web/commonWebRules';
import {CommonWebScreen} from '@/domain/web/CommonWebScreen';
import {ContactServiceScreen} from '@/domain/web/ContactServiceScreen';
import {onBackButton} from '@/platform/device/backButton';
import {Reported, Sheet, Specimen} from '../Specimen';

/**
 * Read once when the module loads, so another token or origin takes effect only after a reload.
 */
const {origin, search} = location;

class OpenerScreen extends BaseScreen<'splash', object, {url: string}> {
  state = {url: `${origin}/pages/activities`};

  render() {
    const {theme} = this.props;
    const {url} = this.state;
    return (
      <Sheet>
        <Specimen title="Address">
          <TextInput
            aria-label="Address"
            value={url}
            style={styles.field}
            onChangeText={(url) => this.setState({url})}
          />
        </Specimen>
        {Object.entries(WebPageType).map(([name, type]) => (
          <SettingRow
            key={name}
            theme={theme}
            title={name}
            callback={() => this.navPush('commonWeb', {type, url, title: 'Online banking'})}
          />
        ))}
        <SettingRow theme={theme} title="Customer service" callback={() => this.navPush('contactservice')} />
      </Sheet>
    );
  }
}

/**
 * One shared entry, so the list appears whichever tab or tab set the navigator lands on.
 */
const opener = {screen: () => OpenerScreen};
const tabs = {
  home: opener,
  chatContacts: opener,
  mucContacts: opener,
  games: opener,
  transferRecord: opener,
  my: opener,
};
const routes: RouteTable = {
  screens: {
    splash: opener,
    commonWeb: {screen: () => CommonWebScreen},
    contactservice: {screen: () => ContactServiceScreen},
  },
  tabSets: {tab: tabs, C_tabs: tabs, C_P_tabs: tabs},
  tabBar: undefined,
};

/** `&token=` gives it a session of the simulator. The line at the bottom stands in for the app's error dialog. */
export function WebPagesPage() {
  const dispatch = useAppDispatch();
  // A falsy value becomes undefined, so null and empty text reach `Reported` alike.
  const error = useAppSelector(({app}) => app.showInfo || undefined);
  useEffect(() => {
    // `??` replaces a missing parameter only: `?token=` with nothing after it logs in with an
    // empty token.
    const Token = new URLSearchParams(search).get('token') ?? 'gallery';
    dispatch({type: ACTION_TYPES.APP_LOGIN, payload: {Token, BandingType: 0, UserType: 11, Code: '1', UID: 'GALLERY'}});
    dispatch({
      type: ACTION_TYPES.APP_INIT_CONFIG,
      response: {ActiveNoticeUrl: `${origin}/pages/activities`, CustomerServiceUrl: `${origin}/service/plain`},
    });
    // What `onBackButton` returns is the effect's cleanup, so it has to be a function or
    // undefined. `Boolean` turns the result of `goBack` into a plain yes or no for the handler.
    return onBackButton(() => Boolean(dispatch(goBack())));
  }, [dispatch]);
  return (
    <>
      <HigherAppContainer routes={routes} />
      <Reported value={error} />
    </>
  );
}

const styles = StyleSheet.create({field: {padding: 15, backgroundColor: '#FFFFFF'}});
