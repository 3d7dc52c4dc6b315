import {createRef} from 'react';
import {KeyboardAvoidingView, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isWebAddress} from '@/core/network/addresses';
import {showFailure} from '@/core/network/showFailure';
import {Loading} from '@/core/overlay/Loading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {toWireLanguage, Translator} from '@/i18n';
import {orientation} from '@/platform/device/orientation';
import type {WebFrameHandle} from '@/platform/views/WebFrame.types';
import {
  pageAddress,
  pageTitle,
  readPageMessage,
  trustedOrigin,
  WebPageType,
  type CommonWebParams,
} from './commonWebRules';
import {PageFrame} from './PageFrame';

declare module '@/core/navigation/params' {
  interface RouteParams {
    commonWeb: CommonWebParams;
  }
}

const LONGEST_WAIT = 30000;

const select = ({user, app}: RootState) => ({
  Token: user.Token,
  UserType: user.UserType,
  ParentLevel: user.ParentLevel,
  config: app,
});

type State = {canGoBack: boolean};

/** The platform's own pages, and those that its banners, news and payment channels lead to. */
export class CommonWebScreen extends BaseScreen<'commonWeb', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {canGoBack: false};
  private readonly frame = createRef<WebFrameHandle>();
  /** While it holds, the end of a load hands the page the session. */
  private loading = true;
  private hideOverlay?: () => void;

  componentDidMount() {
    const {type, url} = this.props.params;
    if (!isWebAddress(url)) return showFailure('HttpConnectError');
    this.hideOverlay = Loading.show();
    this.after(LONGEST_WAIT, this.hideOverlay);
    this.untilClosed(this.hideOverlay, () => orientation.lockPortrait());
    if (type === WebPageType.DETAIL) orientation.unlock();
  }

  private finishLoading() {
    this.loading = false;
    this.hideOverlay?.();
  }

  private handleLoadEnd = () => {
    if (!this.loading) return;
    const {params, Token} = this.props;
    // An activity page says itself when it is ready.
    if (params.type !== WebPageType.ACTIVITY) this.finishLoading();
    if (params.type === WebPageType.PAYMENT) return;
    this.frame.current?.postMessage(JSON.stringify({token: Token, language: toWireLanguage(Translator.locale)}));
  };

  private handleMessage = (data: string) => {
    const message = readPageMessage(data);
    switch (message?.kind) {
      case 'loaded':
        return this.finishLoading();
      case 'atRoot':
        return this.setState({canGoBack: false});
      case 'signedOut':
        // The overlay would lie above the dialog.
        this.hideOverlay?.();
        this.props.dispatch({
          type: ACTION_TYPES.APP_SHOW_ERROR,
          payload: {showError: true, showInfo: {Status: message.Status}},
        });
        return;
      case 'banned':
        showFailure({Status: 'E126'});
        this.navPop();
    }
  };

  private handleCrash = () => {
    this.loading = true;
    this.setState({canGoBack: false});
  };

  private handleBack = () => {
    if (this.props.params.type === WebPageType.PAYMENT || !this.state.canGoBack) return this.navPop();
    // Android loads the earlier page anew, and that has forgotten the session.
    if (DeviceInfo.deviceOS === 'android') this.loading = true;
    this.frame.current?.goBack();
  };

  private renderFrame(label: string) {
    const {params, theme, config, UserType, ParentLevel} = this.props;
    return (
      <PageFrame
        ref={this.frame}
        theme={theme}
        url={pageAddress(params, {UserType, ParentLevel, locale: Translator.locale})}
        label={label}
        longestWait={LONGEST_WAIT}
        messageOrigin={trustedOrigin(params, config)}
        hasCache={false}
        allowsFullScreen
        onFailure={() => this.hideOverlay?.()}
        onLoadEnd={this.handleLoadEnd}
        onMessage={this.handleMessage}
        onNavigation={(canGoBack) => this.setState({canGoBack})}
        onCrash={this.handleCrash}
      />
    );
  }

  render() {
    const {params, theme} = this.props;
    const title = pageTitle(params, this.state.canGoBack);
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={title} leftAction={this.handleBack} />
        {/* On Android the app's frame has already made room for the keyboard. */}
        <KeyboardAvoidingView behavior="padding" enabled={DeviceInfo.deviceOS === 'ios'} style={styles.page}>
          {isWebAddress(params.url) && this.renderFrame(title)}
        </KeyboardAvoidingView>
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1}});
