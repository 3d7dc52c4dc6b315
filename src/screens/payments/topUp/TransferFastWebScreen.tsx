import {createRef} from 'react';
import {KeyboardAvoidingView, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isWebAddress} from '@/core/network/addresses';
import {tell} from '@/core/overlay/alerts';
import {Loading} from '@/core/overlay/Loading';
import {forgetReadings} from '@/core/readings/Reading';
import {PageFrame} from '@/domain/web/PageFrame';
import {toWireLanguage, Translator} from '@/i18n';
import type {WebFrameHandle} from '@/platform/views/WebFrame.types';
import {ANY_ORIGIN} from '@/platform/views/webMessages';
import {earlierOrderText} from '../order/earlierOrderText';
import {fastTopUpTitle} from './fastTopUpTitle';

const LONGEST_WAIT = 15000;

/** The payment channel's own page. The app tells it the language, and listens to nothing that it says. */
export class TransferFastWebScreen extends BaseScreen<'transferFastWeb'> {
  private readonly frame = createRef<WebFrameHandle>();
  private hasLoaded = false;
  private hideOverlay?: () => void;

  componentDidMount() {
    const {params} = this.props;
    if (params.isEarlier) tell(this, {title: earlierOrderText(params)});
    if (!isWebAddress(params.Url)) return;
    this.hideOverlay = Loading.show();
    this.after(LONGEST_WAIT, this.hideOverlay);
    this.untilClosed(this.hideOverlay);
  }

  private readonly handleLoadEnd = () => {
    if (this.hasLoaded) return;
    this.hasLoaded = true;
    this.frame.current?.postMessage(JSON.stringify({language: toWireLanguage(Translator.locale)}));
    this.hideOverlay?.();
  };

  /** The user may have paid here. */
  private readonly handleClose = () => {
    this.props.dispatch(forgetReadings());
    this.navBackTo('wallet');
  };

  render() {
    const {theme, params} = this.props;
    const title = fastTopUpTitle(params.Currency);
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={title} leftAction={this.handleClose} />
        <KeyboardAvoidingView behavior="padding" enabled={DeviceInfo.deviceOS === 'ios'} style={styles.page}>
          <PageFrame
            ref={this.frame}
            theme={theme}
            url={params.Url ?? ''}
            label={title}
            messageOrigin={ANY_ORIGIN}
            longestWait={LONGEST_WAIT}
            onLoadEnd={this.handleLoadEnd}
            onCrash={() => (this.hasLoaded = false)}
          />
        </KeyboardAvoidingView>
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1}});
