import {createRef, type ReactNode} from 'react';
import {ChatSections} from '@/components/lists/chatSections';
import {IndexedList, type IndexedListHandle} from '@/components/lists/IndexedList';
import {SearchEntry} from '@/components/people/ContactEntry';
import type {Section} from '@/core/database/sectionLetter';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {handleContactDetail, type CreditPlayer, type OpenedPlayer} from '../creditCalls';
import {isForbidden} from '../creditRules';
import {CreditPlayerCell, CreditRow, type Named} from './creditCells';

type PlayerList = Sparse<{List: CreditPlayer[]; MemberBalance: Amount}>;

/** `superiorMemberInfo` is for the contacts tab of a player, who has no list. */
type State = {sections: Section<CreditPlayer>[]; memberBalance: Amount; superiorMemberInfo?: Named | null};

/** A member's players by the letter of their alias, read again whenever one of them has been changed. */
export abstract class BasePlayerList<Name extends PageName> extends BaseScreen<Name, object, State> {
  state: State = {sections: [], memberBalance: 0};

  private readonly list = createRef<IndexedListHandle>();
  private readings = 0;

  protected abstract readonly pullShowsOverlay: boolean;

  protected abstract open(player: OpenedPlayer): void;

  protected onBalance?(balance: Amount): void;

  protected followPlayers() {
    this.handleContactsRefresh(true);
    // The overlay would cover the message that tells how the change ended.
    const reload = () => this.handleContactsRefresh(false);
    this.untilClosed(onDeviceEvent(DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT, reload));
  }

  private handleContactsRefresh(loading: boolean) {
    const reading = ++this.readings;
    const success = (answer: PlayerList | null) => {
      // A slow answer must not replace that of a later request.
      if (!answer?.List || reading !== this.readings) return;
      const sections = ChatSections.getSortData(answer.List, 'Comment').filter(({items}) => items.length);
      const memberBalance = answer.MemberBalance ?? 0;
      this.setState({sections, memberBalance});
      this.onBalance?.(memberBalance);
    };
    const done = () => this.list.current?.endRefresh();
    this.props.dispatch(callApi({api: API_PATHS.API_GET_CREDIT_PLAYER_LIST, loading, success, done}));
  }

  /** `helpdesk` makes it the contacts tab's list, whose rows are divided and show who is forbidden. */
  protected renderPlayers(helpdesk?: ReactNode) {
    const {theme} = this.props;
    const {sections, memberBalance} = this.state;
    const isTab = !!helpdesk;
    return (
      <IndexedList
        ref={this.list}
        theme={theme}
        data={sections}
        letterArr={sections.map(({header}) => header)}
        renderHeader={
          <>
            <SearchEntry theme={theme} onPress={() => this.navPush('C_CreditSearch', {contactsArr: sections})} />
            {helpdesk}
            <CreditRow theme={theme} balance={memberBalance} isBanded={isTab} />
          </>
        }
        onRefresh={() => this.handleContactsRefresh(this.pullShowsOverlay)}
        renderItem={(row, _index, _section, _sectionId, rowId, rowCount) => (
          <CreditPlayerCell
            theme={theme}
            player={row}
            isForbidden={isTab && isForbidden(row)}
            hasLine={isTab && rowId < rowCount - 1}
            onPress={() => handleContactDetail(this, row, (player) => this.open(player))}
          />
        )}
      />
    );
  }
}
