import {View} from 'react-native';
import {AngPaoStatus} from '@/components/codes/angPaoStatus';
import {PagedList} from '@/components/lists/PagedList';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {waysToShare} from '../share/sharing';
import {ShortCodeDialog} from '../share/ShortCodeDialog';
import {DetailCard, GreetingBand} from './DetailCard';
import {ReceiverCell, type Receiver} from './ReceiverCell';

const TAKEN_BACK = {IsReturn: false, IsSendUser: true, Status: AngPaoStatus.Return};

const doAngPaoReturn = (Id: number, success: () => void) =>
  callApi({api: API_PATHS.API_ANGPAO_RECORD_RETURN, body: JSON.stringify({Id}), success});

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
          id="angPaoDetialList"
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
