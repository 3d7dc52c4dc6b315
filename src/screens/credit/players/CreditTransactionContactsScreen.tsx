import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import type {OpenedPlayer} from '../creditCalls';
import {changeTitle} from '../creditRules';
import {BasePlayerList} from './BasePlayerList';

/** The member picks the player whose credit is to be topped up or withdrawn. */
export class CreditTransactionContactsScreen extends BasePlayerList<'C_P_TransactionContacts'> {
  protected readonly pullShowsOverlay = true;

  componentDidMount() {
    this.followPlayers();
  }

  protected open(player: OpenedPlayer) {
    this.navPush('C_TransferInOut', {...player, type: this.props.params.type});
  }

  render() {
    const {theme, params} = this.props;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={changeTitle(params.type)} />
        {this.renderPlayers()}
      </View>
    );
  }
}
