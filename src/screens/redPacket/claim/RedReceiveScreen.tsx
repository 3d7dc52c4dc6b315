import {StyleSheet, View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {NavBar} from '@/components/navBar/NavBar';
import {SkinCloseButton} from '@/components/redPacket/SkinCloseButton';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {EventHub} from '@/core/store/eventHub';
import {t} from '@/i18n';
import {PacketButton} from '../PacketButton';
import {PacketBackground} from '../skin/PacketPage';
import {Claim, type ClaimView} from './Claim';
import {exitOf} from './claimRules';
import {ClaimStage} from './ClaimStage';

/** A packet that a link has opened. */
export class RedReceiveScreen extends BaseScreen<'redReceive', object, ClaimView> {
  private readonly claim = new Claim(this, {
    start: this.props.params,
    realNameFlow: FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_RECEIVE,
    onChange: (view) => this.setState(view),
  });
  state = this.claim.view;

  componentDidMount() {
    this.claim.mentionEarlierClaim();
  }

  private enterApp = () =>
    this.evenWhenCovered(() => {
      this.navToTop();
      this.navJump('games');
      EventHub.emiteHomeAction();
    });

  render() {
    const {theme, params} = this.props;
    return (
      <View style={styles.page}>
        <PacketBackground />
        <NavBar theme={theme} transparent left style={styles.bar} />
        <ClaimStage theme={theme} claim={this.claim} view={this.state}>
          {exitOf(this.state, params.type) === 'enter' ? (
            <PacketButton title={t('page.Red_In_App')} style={styles.enter} onPress={this.enterApp} />
          ) : (
            <SkinCloseButton onPress={this.enterApp} />
          )}
        </ClaimStage>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  // It holds nothing, so the packet may lie under it.
  bar: {marginBottom: DeviceInfo.statusH - DeviceInfo.navH, pointerEvents: 'none'},
  enter: {width: DeviceInfo.deviceWidth - 60},
});
