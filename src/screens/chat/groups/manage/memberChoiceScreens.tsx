import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import type {NewMember} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {changeGroup} from '../groupChanges';
import {questionAbout} from '../members';
import {SelectableContactList} from '../select/SelectableContactList';
import {Selection} from '../select/Selection';
import {
  managers,
  mutedList,
  mutedListAddition,
  removal,
  speakers,
  type GroupView,
  type MemberChoice,
} from './memberChoices';

declare module '@/core/navigation/params' {
  interface RouteParams {
    mucMuteSel: {isRemove?: boolean};
    mucManageSel: {isRemove?: boolean};
  }
}

type ChoiceRoute = 'mucDelete' | 'mucMuteManage' | 'mucMuteAdd' | 'mucMuteSel' | 'mucManageSel';

/** Members are chosen, the user is asked, the group is changed. The list follows the store. */
abstract class MemberChoiceScreen extends BaseScreen<ChoiceRoute, GroupView> {
  static select = ({muc, app}: RootState): GroupView => ({
    members: muc.GroupMembers,
    ownRole: muc.Current?.Role,
    limits: app.ChatGroup,
  });

  private readonly selection = new Selection();
  protected readonly handleAdd?: () => void;

  protected abstract choice(): MemberChoice;

  private confirm({question, change, successText, staysOpen}: MemberChoice, chosen: NewMember[]) {
    const finish = () => {
      this.selection.clear();
      if (successText) Toast.showSuccess({title: t(successText), callback: () => this.navPop()});
      else if (!staysOpen) this.navPop();
    };
    ask(this, questionAbout(chosen, question), () => this.props.dispatch(changeGroup(change(chosen), finish)));
  }

  render() {
    const choice = this.choice();
    return (
      <SelectableContactList
        theme={this.props.theme}
        title={t(choice.title)}
        selection={this.selection}
        sections={choice.sections}
        hasLetters={choice.hasLetters}
        maxNumber={choice.maxNumber}
        limitCb={() => tell(this, {title: choice.limitText})}
        onAdd={this.handleAdd}
        bar={{onConfirm: (chosen) => this.confirm(choice, chosen)}}
      />
    );
  }
}

export class MucDeleteScreen extends MemberChoiceScreen {
  protected choice = () => removal(this.props);
}

export class MucMuteManageScreen extends MemberChoiceScreen {
  protected choice = () => mutedList(this.props);
  protected readonly handleAdd = () => this.navPush('mucMuteAdd');
}

export class MucMuteAddScreen extends MemberChoiceScreen {
  protected choice = () => mutedListAddition(this.props);
}

export class MucMuteSelScreen extends MemberChoiceScreen {
  protected choice = () => speakers(this.props, Boolean(this.props.params.isRemove));
}

export class MucManageSelScreen extends MemberChoiceScreen {
  protected choice = () => managers(this.props, Boolean(this.props.params.isRemove));
}
