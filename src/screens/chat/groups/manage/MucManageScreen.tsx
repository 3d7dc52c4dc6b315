import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {GROUP_ROLES} from '@/core/chat/chatRow';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {doMucConfirmList} from '@/domain/groups/groupCalls';
import {GROUP_SETTINGS, MUTE_STATUS} from '@/domain/groups/groupRecords';
import type {MucState} from '@/domain/groups/mucSlice';
import {t, type TextKey} from '@/i18n';
import {changeGroup, setJoinMethod} from '../groupChanges';
import {Tip} from './Tip';

function muteSummary({Group, GroupMembers}: MucState): TextKey {
  if (Group?.IsMuteAll) return 'page.Muc_Mute_All';
  return GroupMembers.some(({Status}) => Status === MUTE_STATUS.muted) ? 'page.Muc_Mute_Party' : 'page.Muc_None';
}

const select = ({muc}: RootState) => ({
  group: muc.Group,
  isOwner: muc.Current?.Role === GROUP_ROLES.owner,
  muting: muteSummary(muc),
});

/** How people join the group, and the way to its muting, its managers and its owner. */
export class MucManageScreen extends BaseScreen<'mucManage', ReturnType<typeof select>> {
  static select = select;

  private handleMucConfirm = () =>
    this.props.dispatch(
      doMucConfirmList(this.props.group?.GroupId, '', (requests) => {
        if (this.isOnTop()) this.navPush('mucConfirm', {...requests, isChat: false});
      }),
    );

  private renderSwitch(title: TextKey, operation: number, isOn: unknown, layout?: {top?: number; hasLine: boolean}) {
    const {theme, dispatch} = this.props;
    return (
      <SettingRow
        {...layout}
        isSwitch
        theme={theme}
        title={t(title)}
        isOpen={Boolean(isOn)}
        callback={(value) => dispatch(changeGroup(setJoinMethod(operation, value)))}
      />
    );
  }

  render() {
    const {theme, group, isOwner, muting} = this.props;
    const {memberInvitation, joinByCode, approval} = GROUP_SETTINGS;
    return (
      <Page theme={theme} title={t('page.Muc_Manage')}>
        <Tip theme={theme} text="page.Muc_Add_Method" />
        {this.renderSwitch('page.Muc_Method_Invite', memberInvitation, group?.IsGroupMemberInvitation)}
        {this.renderSwitch('page.Muc_Method_Scan', joinByCode, group?.IsScanQrCodeJoinGroup, {hasLine: false})}
        {this.renderSwitch('page.Muc_Method_Confirm', approval, group?.InvitedConfirm, {top: 8, hasLine: false})}
        <Tip theme={theme} text="page.Muc_Confirm_Tip" />
        <SettingRow
          theme={theme}
          top={8}
          hasLine={false}
          title={t('page.Muc_Forbidden')}
          detail={t(muting)}
          callback={() => this.navPush('mucForbidden')}
        />
        <Tip theme={theme} text="page.Muc_Manage_Mute_Tip" />
        {isOwner && (
          <SettingRow
            theme={theme}
            top={8}
            title={t('page.Muc_Transfer')}
            callback={() => this.navPush('mucTransfer')}
          />
        )}
        <SettingRow
          theme={theme}
          hasLine={false}
          title={t('page.Muc_Manager')}
          callback={() => this.navPush('mucManager')}
        />
        <SettingRow
          theme={theme}
          top={8}
          bottom={20}
          hasLine={false}
          title={t('page.Muc_Apply_List')}
          callback={this.handleMucConfirm}
        />
      </Page>
    );
  }
}
