import {View} from 'react-native';
import {IndexedList} from '@/components/lists/IndexedList';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import type {NewMember} from '@/domain/groups/groupRecords';
import {fillText, t} from '@/i18n';
import {changeGroup, transferTo} from '../groupChanges';
import {namedMember} from '../members';
import {PersonRow} from '../select/SelectableRow';

const OWNS_TOO_MANY = 'E228';

const select = ({muc, user}: RootState) => ({members: muc.GroupMembers, userCode: user.Code});

/** The owner hands the group over to another member. */
export class MucTransferScreen extends BaseScreen<'mucTransfer', ReturnType<typeof select>> {
  static select = select;

  private handleMucTransfer(heir: NewMember) {
    const {theme, dispatch} = this.props;
    const done = () =>
      Toast.showSuccess({title: t('page.Muc_Transfer_Success'), callback: () => this.navBackTo('mucDetail')});
    const fail = (failure: Failure) => {
      if (failureCode(failure) !== OWNS_TOO_MANY) return showFailure(failure);
      tell(this, {
        title: fillText(t('page.Muc_Transfer_Limit'), {MEMBER_NAME: heir.NickName}),
        content: (
          <Text style={{fontSize: 17, color: THEME_PALETTES[theme].txtRedColor}}>{t('page.Muc_Transfer_Fail')}</Text>
        ),
      });
    };
    const question = fillText(t('page.Muc_Transfer_Tip'), {MUC_NICKNAME: heir.NickName});
    ask(this, question, () => dispatch(changeGroup(transferTo(heir), done, fail)));
  }

  private renderCell = (person: NewMember) => (
    <PersonRow theme={this.props.theme} person={person} onPress={() => this.handleMucTransfer(person)} />
  );

  render() {
    const {theme, members, userCode} = this.props;
    const items = members.filter(({UserId}) => UserId !== userCode).map(namedMember);
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar theme={theme} title={t('page.Muc_Owner_Choose')} />
        <View style={CommonStyles.line_8(theme)} />
        <IndexedList theme={theme} data={[{header: '', items}]} renderItem={this.renderCell} />
      </View>
    );
  }
}
