import {StyleSheet} from 'react-native';
import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import type {RootState} from '@/core/store/state';
import {NOT_A_MEMBER} from '@/domain/groups/groupCalls';
import {t} from '@/i18n';
import {AddCell, AvatarStrip, BlockHead} from '../memberBlocks';
import {mayManage} from '../members';
import {addMembers} from '../memberSteps';
import {MucDetailStyles} from '../mucStyles';
import {doMucQuite, doMucUpdate} from './detailCalls';

const select = ({muc}: RootState) => ({
  name: muc.Group?.GroupName,
  members: muc.GroupMembers,
  placard: muc.GroupNotice[0]?.NoticeContent,
  remark: muc.Current?.GroupRemarks,
  isManaging: mayManage(muc),
});

/** The settings of the open group, from which all its other screens are reached. */
export class MucDetailScreen extends BaseScreen<'mucDetail', ReturnType<typeof select>> {
  static select = select;

  private readonly guard = new PressGuard(this.props.dispatch);

  private handleMucUpdate = () => {
    const fail = (failure: Failure) => {
      if (failureCode(failure) === NOT_A_MEMBER)
        return tell(this, {title: t('page.Muc_Out_Tip'), confirmAction: () => this.navToTop()});
      showFailure(failure);
      // An iPhone has no other way back.
      if (DeviceInfo.deviceOS === 'ios') this.navPop();
    };
    this.guard.run((dispatch) => dispatch(doMucUpdate(() => this.navPop(), fail)));
  };

  private handleMucQuit = () => {
    if (this.guard.isHeld) return;
    ask(this, `${t('page.Game_Quit')}?`, () => this.guard.run((dispatch) => dispatch(doMucQuite(this.leave))));
  };

  /** The chat room below has lost its chat, so it closes also when the user has gone back to it meanwhile. */
  private leave = (wasOpen: boolean) => {
    if (wasOpen || this.isOnTop()) this.evenWhenCovered(() => this.navToTop());
  };

  private renderMembers() {
    const {theme, members} = this.props;
    return (
      <>
        <DebouncedTouchable
          activeOpacity={0.5}
          style={MucDetailStyles.muc_head(theme)}
          onPress={() => this.navPush('mucMembers')}
        >
          <BlockHead
            theme={theme}
            title={t('page.Muc_Members')}
            detail={`${members.length} ${t('page.Common_People')}`.trim()}
          />
          <AvatarStrip members={members} />
        </DebouncedTouchable>
        <AddCell theme={theme} title={t('page.Muc_Members_Add')} onPress={() => addMembers(this)} />
      </>
    );
  }

  private renderSettings() {
    const {theme, placard, remark, isManaging} = this.props;
    return (
      <>
        <SettingRow theme={theme} top={8} title={t('page.Muc_Code')} callback={() => this.navPush('mucCode')} />
        <SettingRow
          theme={theme}
          title={t('page.Muc_Placard')}
          {...(placard
            ? {moreDetail: placard, infoStyle: MucDetailStyles.muc_info_more}
            : {detail: t('page.Muc_None')})}
          callback={() => this.navPush(isManaging ? 'mucPlacardEdit' : 'mucPlacard')}
        />
        {isManaging && (
          <SettingRow theme={theme} title={t('page.Muc_Manage')} callback={() => this.navPush('mucManage')} />
        )}
        <SettingRow
          theme={theme}
          hasLine={false}
          title={t('page.Muc_Mark')}
          detail={remark || t('page.Muc_None')}
          callback={() => this.navPush('mucMark')}
        />
      </>
    );
  }

  render() {
    const {theme, name} = this.props;
    return (
      <Page theme={theme} title={t('page.Muc')} leftAction={this.handleMucUpdate} bodyStyle={styles.body}>
        <SettingRow
          theme={theme}
          top={8}
          hasLine={false}
          title={t('page.Muc_Name')}
          detail={name || t('page.Muc_UnName')}
          detailStyle={!!name && {color: THEME_PALETTES[theme].txtDarkColor}}
          callback={() => this.navPush('mucChangeName')}
        />
        {this.renderMembers()}
        {this.renderSettings()}
        <AppButton
          theme={theme}
          title={t('page.Muc_Quite')}
          style={MucDetailStyles.muc_btn(theme)}
          titleStyle={MucDetailStyles.muc_btn_txt(theme)}
          onPress={this.handleMucQuit}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({body: {paddingBottom: 50}});
