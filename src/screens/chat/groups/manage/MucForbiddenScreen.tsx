import {View} from 'react-native';
import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {MUTE_STATUS} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {changeGroup, muteAll} from '../groupChanges';
import {AddCell, AvatarStrip, BlockHead} from '../memberBlocks';
import {MucDetailStyles} from '../mucStyles';
import {Tip} from './Tip';

const select = ({muc}: RootState) => ({isMuteAll: Boolean(muc.Group?.IsMuteAll), members: muc.GroupMembers});

/** The switch that mutes everybody, and the exceptions to whichever is the rule. */
export class MucForbiddenScreen extends BaseScreen<'mucForbidden', ReturnType<typeof select>> {
  static select = select;

  private withStatus(status: number) {
    return this.props.members.filter(({Status}) => Status === status);
  }

  private renderMuted() {
    const count = this.withStatus(MUTE_STATUS.muted).length;
    return (
      <SettingRow
        theme={this.props.theme}
        top={8}
        hasLine={false}
        title={t('page.Muc_Mute_Party01')}
        detail={count ? String(count) : t('page.Muc_None')}
        callback={() => this.navPush('mucMuteManage')}
      />
    );
  }

  private renderSpeakers() {
    const {theme} = this.props;
    return (
      <View style={MucDetailStyles.muc_head(theme)}>
        <DebouncedTouchable activeOpacity={0.5} onPress={() => this.navPush('mucMuteSel', {isRemove: true})}>
          <BlockHead theme={theme} title={t('page.Muc_Mute_Disable_Member')} />
        </DebouncedTouchable>
        <AvatarStrip members={this.withStatus(MUTE_STATUS.maySpeak)} />
        <AddCell
          theme={theme}
          title={t('page.Muc_Mute_Add_Member')}
          onPress={() => this.navPush('mucMuteSel', {isRemove: false})}
        />
      </View>
    );
  }

  render() {
    const {theme, isMuteAll, dispatch} = this.props;
    return (
      <Page theme={theme} title={t('page.Muc_Mute')}>
        <SettingRow
          isSwitch
          theme={theme}
          top={8}
          hasLine={false}
          title={t('page.Muc_Mute_All')}
          isOpen={isMuteAll}
          callback={(value) => dispatch(changeGroup(muteAll(value)))}
        />
        <Tip theme={theme} text={isMuteAll ? 'page.Muc_Mute_Forbidden_Tip' : 'page.Muc_Mute_Forbidden_Tip1'} />
        {isMuteAll ? this.renderSpeakers() : this.renderMuted()}
      </Page>
    );
  }
}
