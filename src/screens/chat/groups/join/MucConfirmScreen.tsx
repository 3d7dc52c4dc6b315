import {StyleSheet, View} from 'react-native';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {NewMember} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {questionAbout, type Question} from '../members';
import {SelectableContactList, type Choice} from '../select/SelectableContactList';
import {Selection} from '../select/Selection';
import {applicantOf, approveRequests, rejectRequests} from './joinCalls';
import {requestsHeading} from './joinRules';

const APPROVE: Question = ['page.Muc_Pass_Tip', 'page.Muc_Pass_Tip_More', 'MUC_MEMBER', 'MUC_NUMBER'];
const REJECT: Question = ['page.Muc_Refuse_Tip', 'page.Muc_Refuse_Tip_More', 'MUC_MEMBER', 'MUC_NUMBER'];

/** The people who wait to join the open chat's group. */
export class MucConfirmScreen extends BaseScreen<'mucConfirm'> {
  private readonly selection = new Selection();
  private readonly chat = this.readState().xmpp.currentChat;
  private readonly requests = this.props.params.InvitationList ?? [];

  private decide(chosen: NewMember[], isApproved: boolean) {
    const {chat} = this;
    if (!chat) return;
    const {dispatch, params} = this.props;
    const requests = chosen.flatMap((person) => this.requests.find(({UserId}) => UserId === person.UserId) ?? []);
    const finish = () => {
      if (chosen.length === this.requests.length) params.callback?.();
      this.navPop();
      Toast.showSuccess({title: t('page.Common_Success')});
    };
    ask(this, questionAbout(chosen, isApproved ? APPROVE : REJECT), () => {
      if (isApproved) dispatch(approveRequests(chat, requests, params.isChat, finish));
      else dispatch(rejectRequests(chat, requests, finish));
    });
  }

  private renderHead() {
    const {theme, params} = this.props;
    const {title, avatars} = requestsHeading(params, this.chat);
    const palette = THEME_PALETTES[theme];
    return (
      <View style={[MucConfirmStyles.head, {borderColor: palette.bgColor}]}>
        <GroupAvatar avatars={avatars} size={70} />
        <Text numberOfLines={1} style={[MucConfirmStyles.title, {color: palette.txtDarkColor}]}>
          {title}
        </Text>
      </View>
    );
  }

  render() {
    const items = this.requests.map((request): Choice => ({person: applicantOf(request), mark: 'free'}));
    return (
      <SelectableContactList
        keepsBack
        theme={this.props.theme}
        title={t('page.Muc_Join_Confirm')}
        selection={this.selection}
        header={items.length > 0 && this.renderHead()}
        sections={[{header: '', items}]}
        bar={{
          isAlwaysShown: items.length > 0,
          rightTitle: t('page.Muc_Join_Pass'),
          onConfirm: (chosen) => this.decide(chosen, true),
          refusal: {title: t('page.Muc_Join_Refuse'), onPress: (chosen) => this.decide(chosen, false)},
        }}
      />
    );
  }
}

const MucConfirmStyles = StyleSheet.create({
  head: {alignItems: 'center', padding: 20, borderBottomWidth: 8},
  title: {maxWidth: '100%', marginTop: 15, fontSize: StyleConstants.textNormal},
});
