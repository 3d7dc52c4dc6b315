import {View} from 'react-native';
import {AngPaoStatus} from '@/components/codes/angPaoStatus';
import {PagedList} from '@/components/lists/PagedList';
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
import type {AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {waysToShare} from '../share/sharing';
import {ShortCodeDialog} from '../share/ShortCodeDialog';
import {DetailCard, GreetingBand} from './DetailCard';
import {ReceiverCell, type Receiver} from './ReceiverCell';
import {RUNNING_LIST} from './recordRules';

const TAKEN_BACK = {IsReturn: false, IsSendUser: true, Status: AngPaoStatus.Return};

const ALREADY_TAKEN_BACK = 'E294';

/** The packet leaves the list of those that can be shared. An earlier press may have taken it back without an answer. */
const doAngPaoReturn =
  (Id: number, then: () => void): AppThunk =>
  (dispatch, getState) => {
    function success() {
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
      then();
    }
    const failCatch = (failure: Failure) =>
      failureCode(failure) === ALREADY_TAKEN_BACK ? success() : showFailure(failure);
    dispatch(callApi({api: API_PATHS.API_ANGPAO_RECORD_RETURN, body: JSON.stringify({Id}), success, failCatch}));
  };

type State = {isTakenBack: boolean; shownCode?: string};

/** One packet with its receivers. Its issuer may share it again, or take the rest back. */
export class RedHistoryDetailScreen extends BaseScreen<'redHistoryDetail', object, State> {
  state: State = {isTakenBack: false};
  private readonly guard = new PressGuard(this.props.dispatch);

  private handleAngPaoReturn = () =>
    tell(this, {
      content: t('page.AngPao_Return_Tips'),
      cancelTitle: t('page.Common_No'),
      confirmTitle: t('page.Common_Yes'),
      confirmAction: () =>
        this.guard.run((dispatch) => dispatch(doAngPaoReturn(this.props.params.Id, this.showTakenBack))),
    });

  private showTakenBack = () =>
    this.hasClosed() ? Toast.showSuccess({title: t('http.E294')}) : this.setState({isTakenBack: true});

  render() {
    const {theme, params} = this.props;
    const {isTakenBack, shownCode} = this.state;
    const packet = isTakenBack ? {...params, ...TAKEN_BACK} : params;
    const ways = waysToShare(this, params, () => this.setState({shownCode: params.Code ?? ''}));
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} transparent={PACKET_COLOURS.red} title={t('page.RedBag_Detail')} />
        <PagedList<Receiver>
          api={API_PATHS.API_ANGPAO_RECORD_DETAIL}
          query={{Id: params.Id, IsAngPaoDetailList: true, IsReceiver: params.IsReceiver}}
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
