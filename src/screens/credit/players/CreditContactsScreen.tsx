import {View} from 'react-native';
import {RetryList} from '@/components/lists/RetryList';
import {HelpdeskEntry} from '@/components/people/ContactEntry';
import {UserType} from '@/core/config/userTypes';
import {CommonStyles} from '@/core/look/commonStyles';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {openCreditService} from '@/core/service/customerService';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {Amount} from '@/core/store/userRecord';
import {ContactsBar} from '@/domain/groups/ContactsBar';
import type {OpenedPlayer} from '../creditCalls';
import {BasePlayerList} from './BasePlayerList';
import {CreditMemberCell, type Named} from './creditCells';

/** The contacts tab of the credit area: a member's players, or a player's member. */
export class CreditContactsScreen extends BasePlayerList<'chatContacts'> {
  protected readonly pullShowsOverlay = false;
  private readonly userType = this.readState().user.UserType;

  componentDidMount() {
    if (this.userType === UserType.CREDIT_MEMBER) this.followPlayers();
    if (this.userType === UserType.CREDIT_PLAYER) this.getSuperUser();
  }

  private readonly getSuperUser = () => {
    this.setState({hasFailed: false});
    const success = (superiorMemberInfo: Named | null) => this.setState({superiorMemberInfo});
    const failOut = () => this.setState({hasFailed: true});
    this.props.dispatch(callApi({api: API_PATHS.API_GET_SUPERIOR_MEMBER_INFO, success, failOut}));
  };

  protected onBalance(payload: Amount) {
    this.props.dispatch({type: ACTION_TYPES.APP_CHANGE_ACCOUNT_BALANCE, payload});
  }

  protected open(player: OpenedPlayer) {
    this.navPush('C_FriendDetail', player);
  }

  render() {
    const {theme} = this.props;
    const {superiorMemberInfo, hasFailed} = this.state;
    const helpdesk = <HelpdeskEntry theme={theme} onPress={() => void openCreditService(this)} />;
    return (
      <View style={CommonStyles.container(theme)}>
        <ContactsBar theme={theme} page="chatContacts" />
        {this.userType === UserType.CREDIT_MEMBER ? this.renderPlayers(helpdesk) : helpdesk}
        {this.userType === UserType.CREDIT_PLAYER && hasFailed && (
          <RetryList theme={theme} onRetry={this.getSuperUser} />
        )}
        {superiorMemberInfo && <CreditMemberCell theme={theme} member={superiorMemberInfo} />}
      </View>
    );
  }
}
