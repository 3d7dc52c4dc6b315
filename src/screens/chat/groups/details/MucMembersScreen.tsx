import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {LongMemberGrid} from '../MemberGrid';
import {mayManage} from '../members';
import {addMembers, openMemberCard} from '../memberSteps';

const select = ({muc}: RootState) => ({members: muc.GroupMembers, mayRemove: muc.GroupLen > 0 && mayManage(muc)});

export class MucMembersScreen extends BaseScreen<'mucMembers', ReturnType<typeof select>> {
  static select = select;

  render() {
    const {theme, members, mayRemove} = this.props;
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar theme={theme} title={`${t('page.Muc_Members')}(${members.length})`} />
        <LongMemberGrid
          theme={theme}
          space={70}
          members={members}
          nameOf={({FullName}) => FullName}
          onRemove={mayRemove ? () => this.navPush('mucDelete') : undefined}
          onAdd={() => addMembers(this)}
          onMember={(member) => openMemberCard(this, member)}
        />
      </View>
    );
  }
}
