import {createRef, type ReactNode} from 'react';
import {ChatSections} from '@/components/lists/chatSections';
import {IndexedList, type IndexedListHandle} from '@/components/lists/IndexedList';
import {RetryList} from '@/components/lists/RetryList';
import {isAbsent} from '@/components/money/amount';
import {SearchEntry} from '@/components/people/ContactEntry';
import type {Section} from '@/core/database/sectionLetter';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import type {RequestDescription} from '@/core/network/callApi';
import {QUIETLY} from '@/core/network/showFailure';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import type {Amount} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {handleContactDetail, type CreditPlayer, type OpenedPlayer} from '../creditCalls';
import {readPlayers, type PlayerList} from '../playerStatuses';
import {CreditPlayerCell, CreditRow, type Named} from './creditCells';

/** `superiorMemberInfo` is for the contacts tab of a player, who has no list. */
type State = {
  /** Absent until they have been read. */
  sections?: Section<CreditPlayer>[];
  memberBalance?: Amount | null;
  hasFailed?: boolean;
  superiorMemberInfo?: Named | null;
};

const select = ({playerStatuses, user}: RootState) => ({
  isForbidden: playerStatuses.isForbidden,
  Currency: user.Currency,
});

/** A member's players by the letter of their alias, read again whenever one of them has been changed. */
export abstract class BasePlayerList<Name extends PageName> extends BaseScreen<Name, ReturnType<typeof select>, State> {
  static select = select;

  state: State = {};

  private readonly list = createRef<IndexedListHandle>();
  private readings = 0;

  protected abstract readonly pullShowsOverlay: boolean;

  protected abstract open(player: OpenedPlayer): void;

  protected onBalance?(balance: Amount): void;

  protected followPlayers() {
    this.readList({loading: true});
    // Ahead of the watcher, so that nobody comes back to the old credit and gives it again.
    const readAhead = () => this.isOnTop() || this.readList(QUIETLY);
    this.untilClosed(onDeviceEvent(DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT, readAhead));
  }

  private readList(manner: Pick<RequestDescription, 'loading' | 'failCatch'>) {
    const reading = ++this.readings;
    // A slow answer must not replace that of a later request.
    const isLatest = () => reading === this.readings;
    const failOut = () => isLatest() && this.setState({hasFailed: true});
    const take = ({List, MemberBalance}: PlayerList) => {
      // Where there are no players the balance may come alone.
      if (!List && isAbsent(MemberBalance)) return failOut();
      if (!isLatest()) return;
      const sections = ChatSections.getSortData(List ?? [], 'Comment').filter(({items}) => items.length);
      this.setState({sections, memberBalance: MemberBalance, hasFailed: false});
      if (!isAbsent(MemberBalance)) this.onBalance?.(MemberBalance);
    };
    const done = () => this.list.current?.endRefresh();
    this.props.dispatch(readPlayers(take, {...manner, failOut, done}));
  }

  private readonly readUnnoticed = (quietly: typeof QUIETLY) => this.readList(quietly);

  private readonly retry = () => {
    this.setState({hasFailed: false});
    this.readList({loading: true});
  };

  /** `helpdesk` makes it the contacts tab's list, whose rows are divided and show who is forbidden. */
  protected renderPlayers(helpdesk?: ReactNode) {
    const {theme, isForbidden, Currency} = this.props;
    const {sections = [], memberBalance, hasFailed} = this.state;
    const isTab = !!helpdesk;
    const unread = hasFailed ? <RetryList theme={theme} onRetry={this.retry} /> : t('page.List_Loading');
    return (
      <>
        <AccountWatcher hasFailed={hasFailed} onChange={this.readUnnoticed} />
        <AccountWatcher event={DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT} onChange={this.readUnnoticed} />
        <IndexedList
          ref={this.list}
          theme={theme}
          data={sections}
          letterArr={sections.map(({header}) => header)}
          renderHeader={
            <>
              <SearchEntry theme={theme} onPress={() => this.navPush('C_CreditSearch', {contactsArr: sections})} />
              {helpdesk}
              <CreditRow theme={theme} balance={memberBalance} currency={Currency} isBanded={isTab} />
            </>
          }
          empty={this.state.sections ? undefined : unread}
          onRefresh={() => this.readList({loading: this.pullShowsOverlay})}
          renderItem={(row, _index, _section, _sectionId, rowId, rowCount) => (
            <CreditPlayerCell
              theme={theme}
              player={row}
              currency={Currency}
              isForbidden={isTab && isForbidden[row.UserId]}
              hasLine={isTab && rowId < rowCount - 1}
              onPress={() => handleContactDetail(this, row, (player) => this.open(player))}
            />
          )}
        />
      </>
    );
  }
}
