import {createRef} from 'react';
import {KeyboardAvoidingView, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isWebAddress} from '@/core/network/addresses';
import type {TransportFailure} from '@/core/network/resultCodes';
import {Loading} from '@/core/overlay/Loading';
import {doWalletInfoGet} from '@/domain/wallet/walletCalls';
import {resultText, toWireLanguage, Translator} from '@/i18n';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameHandle} from '@/platform/views/WebFrame.types';
import {ANY_ORIGIN} from '@/platform/views/webMessages';
import {fastTopUpTitle} from './fastTopUpTitle';

const LONGEST_WAIT = 15000;

type State = {trouble?: TransportFailure};

/** The payment channel's own page. The app tells it the language, and listens to nothing that it says. */
export class TransferFastWebScreen extends BaseScreen<'transferFastWeb', object, State> {
  state: State = {trouble: isWebAddress(this.props.params.Url) ? undefined : 'HttpConnectError'};

  private readonly frame = createRef<WebFrameHandle>();
  private hasLoaded = false;
  private hasAskedToLeave = false;
  private hideOverlay?: () => void;

  componentDidMount() {
    if (this.state.trouble) return;
    this.hideOverlay = Loading.show();
    this.after(LONGEST_WAIT, () => {
      this.hideOverlay?.();
      if (!this.hasLoaded) this.setState({trouble: 'HttpTimeOut'});
    });
  }

  componentWillUnmount() {
    this.hideOverlay?.();
  }

  private readonly handleLoadEnd = () => {
    if (this.hasLoaded) return;
    this.hasLoaded = true;
    this.frame.current?.postMessage(JSON.stringify({language: toWireLanguage(Translator.locale)}));
    this.hideOverlay?.();
  };

  private readonly handleFailure = () => this.setState({trouble: 'HttpConnectError'});

  /** The second press does not wait for the balance: without a network an iPhone would have no way out. */
  private readonly handleClose = () => {
    const leave = () => this.navBackTo('wallet');
    if (this.hasAskedToLeave) return leave();
    this.hasAskedToLeave = true;
    this.props.dispatch(doWalletInfoGet(this.props.params.Currency, {then: leave}));
  };

  render() {
    const {theme, params} = this.props;
    const {trouble} = this.state;
    const title = fastTopUpTitle(params.Currency);
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={title} leftAction={this.handleClose} />
        {trouble && <NoticeBar theme={theme} type="error" detail={resultText(trouble)} />}
        <KeyboardAvoidingView behavior="padding" enabled={DeviceInfo.deviceOS === 'ios'} style={styles.page}>
          {!!params.Url && isWebAddress(params.Url) && (
            <WebFrame
              ref={this.frame}
              url={params.Url}
              label={title}
              messageOrigin={ANY_ORIGIN}
              onLoad={() => this.setState({trouble: undefined})}
              onLoadEnd={this.handleLoadEnd}
              onError={this.handleFailure}
              onCrash={this.handleFailure}
            />
          )}
        </KeyboardAvoidingView>
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1}});
