import {View} from 'react-native';
import {AngPaoStatus} from '@/components/codes/angPaoStatus';
import {Draft} from '@/components/form/Draft';
import {readPage, type PageAnswer} from '@/components/lists/pageState';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {QUIETLY, showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {selectList, type ListPage} from '@/core/store/listSlice';
import type {AppThunk} from '@/core/store/state';
import {PagedList} from '@/domain/lists/PagedList';
import {doAngPaoDetailGet} from '@/domain/redPacket/angPaoDetail';
import type {AngPaoDetail, AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {waysToShare} from '../share/sharing';
import {ShortCodeDialog} from '../share/ShortCodeDialog';
import {DetailCard, GreetingBand} from './DetailCard';
import {ReceiverCell, type Receiver} from './ReceiverCell';
import {RUNNING_LIST} from './recordRules';

const ALREADY_TAKEN_BACK = 'E294';
const USED_UP = 'E234';

type Ending = typeof AngPaoStatus.Return | typeof AngPaoStatus.ReceivedAll;

/**
 * The packet leaves the list of those that can be shared. An earlier press may have taken it back without an answer, and
 * the last share may have been claimed since the page was read.
 */
const doAngPaoReturn =
  (Id: number, then: (ending: Ending) => void): AppThunk =>
  (dispatch, getState) => {
    function end(ending: Ending) {
      const {rows, total = rows.length, url} = selectList<AngPaoRecord>(getState(), RUNNING_LIST);
      const others = rows.filter((packet) => packet.Id !== Id);
      const show = (page: Omit<ListPage, 'id'>) =>
        dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id: RUNNING_LIST, ...page}});
      if (others.length < rows.length) show({rows: others, total: total - 1, url});
      // Where there are more, the next one moves up onto the pages that show, and no further page would bring it.
      if (others.length < rows.length && rows.length < total) {
        const body = JSON.stringify({Row: 1, PageSize: rows.length});
        const read = (answer: PageAnswer | null) => answer && show(readPage(answer));
        dispatch(callApi({...QUIETLY, api: API_PATHS.API_ANGPAO_RECORD_PROINGRESS, body, success: read}));
      }
      then(ending);
    }
    const success = () => end(AngPaoStatus.Return);
    const failCatch = (failure: Failure) => {
      const code = failureCode(failure);
      if (code === ALREADY_TAKEN_BACK) return success();
      showFailure(failure);
      if (code === USED_UP) end(AngPaoStatus.ReceivedAll);
    };
    dispatch(callApi({api: API_PATHS.API_ANGPAO_RECORD_RETURN, body: JSON.stringify({Id}), success, failCatch}));
  };

type State = {
  /** What has become of the packet since the page was opened. */
  changes?: Partial<AngPaoDetail>;
  shownCode?: string;
};

/** One packet with its receivers. Its issuer may share it again, or take the rest back. */
export class RedHistoryDetailScreen extends BaseScreen<'redHistoryDetail', object, State> {
  state: State = {};
  private readonly receiversReload = new Draft({});
  private readonly guard = new PressGuard(this.props.dispatch);

  private handleAngPaoReturn = () =>
    tell(this, {
      content: t('page.AngPao_Return_Tips'),
      cancelTitle: t('page.Common_No'),
      confirmTitle: t('page.Common_Yes'),
      confirmAction: () =>
        this.guard.run((dispatch) => dispatch(doAngPaoReturn(this.props.params.Id, this.showEnding))),
    });

  /** Shares may have been claimed until then, so the packet and its receivers are read again. */
  private showEnding = (Status: Ending) => {
    if (this.hasClosed()) {
      if (Status === AngPaoStatus.Return) Toast.showSuccess({title: t('http.E294')});
      return;
    }
    const {Id, IsReceiver, Url} = this.props.params;
    const ended = {IsReturn: false, IsSendUser: true, Status};
    this.setState({changes: ended});
    this.receiversReload.set({});
    const show = (packet: AngPaoDetail) => this.setState({changes: {...ended, ...packet, Url}});
    this.props.dispatch(doAngPaoDetailGet({Id, IsReceiver}, show, QUIETLY));
  };

  render() {
    const {theme, params} = this.props;
    const {changes, shownCode} = this.state;
    const packet = {...params, ...changes};
    const ways = waysToShare(this, packet, () => this.setState({shownCode: packet.Code ?? ''}));
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} transparent={PACKET_COLOURS.red} title={t('page.RedBag_Detail')} />
        <PagedList<Receiver>
          api={API_PATHS.API_ANGPAO_RECORD_DETAIL}
          query={{Id: params.Id, IsAngPaoDetailList: true, IsReceiver: params.IsReceiver}}
          reloadOn={this.receiversReload}
          PageSize={25}
          autoLoad
          header={
            <>
              <GreetingBand packet={packet} />
              <DetailCard theme={theme} packet={packet} ways={ways} onRefund={this.handleAngPaoReturn} />
            </>
          }
          keepsHeader
          renderItem={({item, index}) => (
            <ReceiverCell
              theme={theme}
              packet={packet}
              receiver={item}
              isViewer={index === 0 && !!packet.CurrentUserIsReceive}
            />
          )}
        />
        <ShortCodeDialog theme={theme} code={shownCode} confirmAction={() => this.setState({shownCode: undefined})} />
      </View>
    );
  }
}
