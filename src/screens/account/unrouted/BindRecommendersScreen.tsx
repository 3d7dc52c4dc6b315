import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {t} from '@/i18n';
import {PlayerRow, type FoundPlayer} from './PlayerRow';

declare module '@/core/navigation/params' {
  interface RouteParams {
    playersBindRecommenders: FoundPlayer;
  }
}

/** @unused Makes the user the referrer of a player who was found. */
export class BindRecommendersScreen extends BaseScreen<'playersBindRecommenders'> {
  private bind = () =>
    this.props.dispatch(
      callApi({
        api: API_PATHS.API_BINDING_RECOMMENDERS,
        body: JSON.stringify({UserCode: this.props.params.UserId}),
        success: () => this.navPush('status', {fromPage: 'playersBindRecommenders'}),
      }),
    );

  render() {
    const {theme, params} = this.props;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={t('page.Common_Player')} />
        <PlayerRow theme={theme} player={params} height={90} />
        <AppButton theme={theme} title={t('page.Login_Bind')} onPress={this.bind} style={styles.bind} />
      </View>
    );
  }
}

const styles = StyleSheet.create({bind: {marginTop: 25, marginHorizontal: 15}});
