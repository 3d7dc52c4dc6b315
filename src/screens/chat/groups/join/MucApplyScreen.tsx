import {StyleSheet} from 'react-native';
import {Page} from '@/components/page/Page';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {OUTSIDER_STATUS} from '@/domain/groups/groupRecords';
import {groupLabel} from '@/domain/groups/groupRows';
import {t} from '@/i18n';
import {joinByCode} from './joinCalls';

const ALREADY_APPLIED = 'E169';

type State = {hasApplied: boolean};

/** Where the code of a group leads somebody who is not in it. */
export class MucApplyScreen extends BaseScreen<'mucApply', object, State> {
  state: State = {hasApplied: false};

  private readonly guard = new PressGuard(this.props.dispatch);

  private tellToWait() {
    tell(this, {title: t('page.Muc_Apply_Wait'), confirmAction: () => this.navPop()});
  }

  private handleJoin = () => {
    const group = this.props.params;
    if (!group.IsScanQrCodeJoinGroup) return tell(this, {title: t('page.Muc_Apply_Forbidden')});
    if (group.InvitedConfirm && group.ChatGroupStatus === OUTSIDER_STATUS.waiting) return this.tellToWait();
    const join = joinByCode(group, {
      isAwaited: () => this.isOnTop(),
      open: () => this.navReplace('chatRoom'),
      waits: () => {
        this.setState({hasApplied: true});
        this.tellToWait();
      },
      failCatch: (failure) => (failureCode(failure) === ALREADY_APPLIED ? this.tellToWait() : showFailure(failure)),
    });
    this.guard.run((dispatch) => dispatch(join));
  };

  render() {
    const {theme, params} = this.props;
    return (
      <Page isPlain theme={theme} title={t('page.Muc_Apply_Join_Title')} bodyStyle={styles.body}>
        <GroupAvatar avatars={params.GroupAvatar} size={80} />
        <Text style={[styles.name, {color: THEME_PALETTES[theme].txtDarkColor}]}>
          {groupLabel({chatName: params.GroupName})}
        </Text>
        <AppButton
          theme={theme}
          title={t('page.Muc_Apply_Join')}
          type={this.state.hasApplied ? AppButton.type.DISABLED : AppButton.type.ACTIVE}
          style={styles.button}
          onPress={this.handleJoin}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  body: {alignItems: 'center', paddingTop: 60, paddingHorizontal: StyleConstants.designSpace},
  name: {marginTop: 15, textAlign: 'center', fontSize: StyleConstants.textBig},
  button: {alignSelf: 'stretch', marginTop: 60},
});
