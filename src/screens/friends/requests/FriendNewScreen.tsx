import {SearchBar} from '@/components/form/SearchBar';
import {TabSelector} from '@/components/form/TabSelector';
import {RetryList} from '@/components/lists/RetryList';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {SearchRow} from '@/components/page/SearchPage';
import {FriendListStyles} from '@/components/people/friendListStyles';
import {EmptyView} from '@/components/rows/EmptyView';
import {IMAGES} from '@/core/look/images';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {QUIETLY} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import {handleContactsRefresh} from '@/domain/friends/contactsSync';
import {openScanner} from '@/domain/friends/openScanner';
import {doFriendAdd, openPlayerCard} from '@/domain/friends/players';
import {fillText, t} from '@/i18n';
import {plainKeyboard} from '@/platform/views/keys';
import type {FriendApplyRecord} from '../contactsSlice';
import {GATE_MODES, handleRealNameCheck, warnOfUnverified} from '../friendGate';
import {acceptsSearch, showRequestFailure} from '../friendSteps';
import {FriendApplyCell, FriendSearchCell} from './playerCells';
import {getApplyFriend, getNewFriend, handleApply, markRequestsRead, REQUEST_STATUS, REQUESTS} from './requestCalls';

/** The `type` with which the message about a reply opens the screen. */
const FROM_REPLY = 5;
const OTHER_IS_UNVERIFIED = 'E271';

const select = ({app, contacts: {newFriends, friendsRecord}}: RootState) => ({
  msgNum: app.msgNum,
  newFriends,
  friendsRecord,
});

type StoreProps = ReturnType<typeof select>;

type State = {
  QueryType: number;
  searchContent: string;
  hasSearched: boolean;
  /** How the first reading of the tab has ended. */
  records?: 'read' | 'failed';
};

/** The friend requests or, once something is typed, the search for other players. */
export class FriendNewScreen extends BaseScreen<'friendNew', StoreProps, State> {
  static select = select;

  state: State = {
    QueryType: this.props.params.type === FROM_REPLY ? REQUESTS.sent : REQUESTS.received,
    searchContent: '',
    hasSearched: false,
  };

  /** Each counts the questions about its list: only the answer to the latest is shown. */
  private searches = 0;
  private readings = 0;

  componentDidMount() {
    this.props.dispatch(markRequestsRead());
    this.readRecords();
  }

  /** A request that comes while the list is open is seen there. */
  componentDidUpdate({msgNum}: StoreProps) {
    if (this.props.msgNum > msgNum && this.isOnTop()) this.props.dispatch(markRequestsRead());
  }

  componentWillUnmount() {
    this.clearNewFriend();
    this.clearApplyFriend();
  }

  private clearNewFriend() {
    this.searches++;
    this.props.dispatch({type: ACTION_TYPES.APP_GET_FRIEND, payload: null});
  }

  private clearApplyFriend() {
    this.readings++;
    this.props.dispatch({type: ACTION_TYPES.APP_GET_FRIEND_APPLY, payload: []});
  }

  private readRecords(manner: Pick<RequestDescription, 'loading' | 'failCatch'> = {}) {
    if (this.hasClosed()) return;
    const {dispatch} = this.props;
    const reading = ++this.readings;
    dispatch(
      getApplyFriend(
        this.state.QueryType,
        manner,
        (payload) => {
          if (reading !== this.readings) return;
          dispatch({type: ACTION_TYPES.APP_GET_FRIEND_APPLY, payload});
          this.setState({records: 'read'});
        },
        () => reading === this.readings && this.setState(({records}) => ({records: records ?? 'failed'})),
      ),
    );
  }

  private readonly switchTab = (index: number) => {
    this.clearApplyFriend();
    this.setState({QueryType: index + 1, records: undefined}, () => this.readRecords());
  };

  private readonly retry = () => {
    this.setState({records: undefined});
    this.readRecords();
  };

  /** What was found does not answer another text. */
  private readonly takeText = (searchContent: string) => {
    this.clearNewFriend();
    this.setState({searchContent, hasSearched: false});
  };

  private readonly search = (text: string, manner: Pick<RequestDescription, 'loading' | 'failCatch'> = {}) => {
    if (!acceptsSearch(text)) return;
    const {dispatch} = this.props;
    const search = ++this.searches;
    dispatch(
      getNewFriend(text, manner, (payload) => {
        if (search !== this.searches) return;
        dispatch({type: ACTION_TYPES.APP_GET_FRIEND, payload});
        this.setState({hasSearched: true});
      }),
    );
  };

  private add(userId: string) {
    const announce = () => tell(this, {title: t('page.Friend_Add_Tip'), confirmAction: () => this.readRecords()});
    const failCatch = (failure: Failure) =>
      failureCode(failure) === OTHER_IS_UNVERIFIED
        ? warnOfUnverified(this, 'page.Real_Name_Tip_User1')
        : showRequestFailure(this, failure);
    const send = () => this.props.dispatch(doFriendAdd(userId, announce, {failCatch}));
    handleRealNameCheck(this, GATE_MODES.addFriend, send);
  }

  private answer({UserId}: FriendApplyRecord, status: number) {
    // Also after a failure: the request may have been answered all the same, or before.
    const readAgain = () => {
      emitDeviceEvent(DEVICE_EVENTS.FRIENDS_CHANGED);
      // The contacts tab may never have been opened, and then nobody else would look for the new friend.
      if (this.hasClosed()) this.props.dispatch(handleContactsRefresh(undefined, QUIETLY));
    };
    const success = () => {
      readAgain();
      if (status === REQUEST_STATUS.agreed) Toast.showSuccess({title: t('page.Friend_Add_Success')});
    };
    this.props.dispatch(handleApply(UserId, status, {success, failOut: readAgain}));
  }

  /** Reads the contacts too: whoever was accepted is one of them. He may also be among those who were found. */
  private readonly readFriends = (quietly: typeof QUIETLY) => {
    this.readRecords(quietly);
    if (this.state.hasSearched) this.search(this.state.searchContent, quietly);
    this.props.dispatch(handleContactsRefresh(undefined, quietly));
  };

  private askToRefuse(record: FriendApplyRecord) {
    const question = fillText(t('page.Friend_Refuse_Tip'), {MEMBER_NAME: record.NickName ?? ''});
    ask(this, question, () => this.answer(record, REQUEST_STATUS.refused));
  }

  private renderFound() {
    const {theme, newFriends} = this.props;
    return (
      <>
        <NoticeBar theme={theme} detail={t('page.Friend_News')} />
        {newFriends.map((player) => (
          <FriendSearchCell
            key={player.UserId}
            theme={theme}
            player={player}
            onPress={() => openPlayerCard(this, player.UserId)}
            onAdd={() => this.add(player.UserId)}
          />
        ))}
        {!newFriends.length && (
          <EmptyView theme={theme} icon={IMAGES.vq_no_search_result} content={t('page.NoFriendsFound')} />
        )}
      </>
    );
  }

  private renderRequests() {
    const {theme, friendsRecord} = this.props;
    const {QueryType, records} = this.state;
    return (
      <>
        <NoticeBar theme={theme} detail={t('page.Friend_Apply')} />
        <TabSelector
          theme={theme}
          type={2}
          selArr={[t('page.Friend_Request'), t('page.Friend_Apply_Me')]}
          defaultIndex={QueryType - 1}
          callback={this.switchTab}
        />
        {friendsRecord.map((record, index) => (
          <FriendApplyCell
            key={index}
            theme={theme}
            record={record}
            isSent={QueryType === REQUESTS.sent}
            onAgree={() => this.answer(record, REQUEST_STATUS.agreed)}
            onRefuse={() => this.askToRefuse(record)}
            onAdd={() => this.add(record.UserId)}
          />
        ))}
        {records === 'failed' && <RetryList theme={theme} onRetry={this.retry} />}
        {records === 'read' && !friendsRecord.length && (
          <EmptyView theme={theme} icon={IMAGES.vq_empty} content={t('page.List_NO_DATA')} />
        )}
      </>
    );
  }

  render() {
    const {theme} = this.props;
    const {searchContent, hasSearched} = this.state;
    const bar = (
      <SearchBar
        hasScan
        theme={theme}
        placeholder={t('page.searchFriendUIDEmail')}
        keyboardType={plainKeyboard()}
        style={FriendListStyles.fn_search_bar}
        callback={this.takeText}
        scanCallback={() => openScanner(this, {isFriend: true})}
      />
    );
    return (
      <Page isPlain theme={theme} title={t('page.Friend_New')} header={bar}>
        {searchContent ? (
          <SearchRow theme={theme} text={searchContent} onSearch={this.search} />
        ) : (
          this.renderRequests()
        )}
        {hasSearched && this.renderFound()}
        <AccountWatcher
          event={DEVICE_EVENTS.FRIENDS_CHANGED}
          hasFailed={this.state.records === 'failed'}
          onChange={this.readFriends}
        />
      </Page>
    );
  }
}
