import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {selectList} from '@/core/store/listSlice';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {markNoticesRead} from '../session/counters';
import {MessageListScreen} from './MessageListScreen';
import type {SystemMessage} from './systemMessage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** The back button hands over the newest message. */
    systemList: {callback?: (newest: SystemMessage) => void};
  }
}

/** Not the home tab's id: closing this screen empties its list, and the tab below would be left blank. */
const LIST_ID = 'SystemListScreen';

const select = (state: RootState) => ({
  UserType: state.user.UserType,
  newest: selectList<SystemMessage>(state, LIST_ID).rows[0],
});

export class SystemListScreen extends MessageListScreen<'systemList', ReturnType<typeof select>> {
  static select = select;

  componentDidMount() {
    this.props.dispatch(markNoticesRead());
  }

  render() {
    const {theme, UserType, newest} = this.props;
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar theme={theme} title={t('page.Common_System')} leftAction={() => this.navBack(undefined, newest)} />
        {this.renderMessages({id: LIST_ID, userType: UserType})}
      </View>
    );
  }
}
