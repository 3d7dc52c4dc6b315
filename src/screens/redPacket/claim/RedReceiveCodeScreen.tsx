import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {PacketPage} from '../skin/PacketPage';
import {Claim, type ClaimView} from './Claim';
import {ClaimStage} from './ClaimStage';

/** Takes a packet's code, or shows the packet that the scanner or a banner has found. */
export class RedReceiveCodeScreen extends BaseScreen<'redReceiveCode', object, ClaimView> {
  private readonly claim = new Claim(this, {
    start: this.props.params,
    realNameFlow: FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_RECEIVE_CODE,
    onChange: (view) => this.setState(view),
  });
  state = this.claim.view;

  componentDidMount() {
    this.claim.mentionEarlierClaim();
  }

  render() {
    const {theme} = this.props;
    return (
      <PacketPage theme={theme} title={t('page.Red_Receive_AngPao')}>
        <ClaimStage theme={theme} claim={this.claim} view={this.state} />
      </PacketPage>
    );
  }
}
