import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {originOf} from '@/core/network/addresses';
import {showFailure} from '@/core/network/showFailure';
import {Loading} from '@/core/overlay/Loading';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {links} from '@/platform/device/links';
import {linkToOpen, serviceAddress} from './contactServiceRules';
import {PageFrame} from './PageFrame';

const LONGEST_WAIT = 15000;

const select = ({app, user}: RootState) => ({
  ContactService: app.ContactService,
  CustomerServiceUrl: app.CustomerServiceUrl,
  SystemId: user.SystemId,
});

type State = {address?: string};

/** Customer service inside the app, for when the system cannot open its address. */
export class ContactServiceScreen extends BaseScreen<'contactservice', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {};
  private hideOverlay?: () => void;

  componentDidMount() {
    this.hideOverlay = Loading.show();
    this.after(LONGEST_WAIT, this.hideOverlay);
    serviceAddress(this.props).then(
      (address) => this.setState({address}),
      () => {
        this.hideOverlay?.();
        showFailure('HttpConnectError');
      },
    );
  }

  componentWillUnmount() {
    this.hideOverlay?.();
  }

  private handleMessage = (data: string) => {
    const link = linkToOpen(data);
    if (link) links.open(link).catch(() => showFailure('HttpConnectError'));
  };

  render() {
    const {theme} = this.props;
    const {address} = this.state;
    const title = t('page.Common_Service_Contact');
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={title} />
        {!!address && (
          <PageFrame
            theme={theme}
            url={address}
            label={title}
            longestWait={LONGEST_WAIT}
            messageOrigin={originOf(address)}
            onLoadEnd={() => this.hideOverlay?.()}
            onMessage={this.handleMessage}
          />
        )}
      </View>
    );
  }
}
