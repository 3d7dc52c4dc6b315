import {View} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import {PagedList} from '@/domain/lists/PagedList';
import {t} from '@/i18n';
import {DeviceRow} from './DeviceRow';
import {deviceInHand, removeDevice, type PlayerDevice} from './playerDevice';

declare module '@/core/navigation/params' {
  interface RouteParams {
    deviceManage: {
      /** Shows only the device in hand, and asks the server nothing. */
      isCredit?: boolean;
    };
  }
}

/** The devices on which the account has signed in. */
export class DeviceManageScreen extends BaseScreen<'deviceManage', {deviceId: string}> {
  static select = ({app}: RootState) => ({deviceId: app.guid ?? ''});

  /** Every removal raises `reload`, which starts the list again: it may have been made without an answer. */
  private readonly removals = new Draft({reload: 1});

  private handleDeviceDelete(device: PlayerDevice) {
    this.props.dispatch(
      removeDevice(device, {
        success: () => Toast.showSuccess({title: t('page.Login_Device_Delete')}),
        done: () => this.removals.set({reload: this.removals.value.reload + 1}),
      }),
    );
  }

  private renderCell = ({item, index}: {item: PlayerDevice; index: number}) => {
    const {theme, deviceId, params} = this.props;
    return (
      <DeviceRow
        theme={theme}
        device={item}
        isCurrent={params.isCredit || (!!deviceId && item.DeviceId === deviceId)}
        isFirst={index === 0}
        onDelete={() => this.handleDeviceDelete(item)}
      />
    );
  };

  render() {
    const {theme, deviceId, params, route} = this.props;
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar theme={theme} title={t('page.Common_Device_Auth')} />
        {params.isCredit ? (
          this.renderCell({item: deviceInHand(deviceId), index: 0})
        ) : (
          <PagedList
            id={`devicesList-${route.key}`}
            api={API_PATHS.API_GET_PLAYER_DEVICES_LIST}
            PageSize={50}
            reloadOn={this.removals}
            autoLoad
            initialNumToRender={15}
            renderItem={this.renderCell}
          />
        )}
      </View>
    );
  }
}
