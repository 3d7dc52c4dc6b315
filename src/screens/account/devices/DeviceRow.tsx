import {StyleSheet, View} from 'react-native';
import {SwipeRow} from '@/components/people/SwipeRow';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {modelAndSystem, type PlayerDevice} from './playerDevice';

type DeviceRowProps = {
  theme: ThemeKey;
  device: PlayerDevice;
  /** The device in hand, which cannot be removed. */
  isCurrent: boolean;
  isFirst: boolean;
  onDelete: () => void;
};

export function DeviceRow({theme, device, isCurrent, isFirst, onDelete}: DeviceRowProps) {
  const palette = THEME_PALETTES[theme];
  const grey = [DeviceManageStyles.small, {color: palette.txtGrayColor}];
  return (
    <View role="group" aria-label={device.DeviceName ?? undefined} style={isFirst && DeviceManageStyles.first}>
      <SwipeRow
        theme={theme}
        reConfirm
        btnWidth={100}
        disabled={isCurrent}
        delete={onDelete}
        style={DeviceManageStyles.row}
      >
        <View style={[DeviceManageStyles.content, {backgroundColor: palette.bgColor_01}]}>
          <View style={DeviceManageStyles.line}>
            <Text numberOfLines={1} style={[DeviceManageStyles.name, {color: palette.txtDarkColor}]}>
              {device.DeviceName}
            </Text>
            {isCurrent && (
              <View style={[DeviceManageStyles.badge, {backgroundColor: palette.secondaryColor}]}>
                <Text style={[DeviceManageStyles.small, {color: palette.txtThemeColor}]}>
                  {t('page.Common_Current')}
                </Text>
              </View>
            )}
            <Text numberOfLines={1} style={[grey, DeviceManageStyles.timeLabel]}>
              {t('page.Login_Time')}
            </Text>
          </View>
          <View style={DeviceManageStyles.line}>
            <Text numberOfLines={1} style={[grey, DeviceManageStyles.model]}>
              {modelAndSystem(device)}
            </Text>
            <Text style={grey}>{device.CreationDate}</Text>
          </View>
          <View style={[DeviceManageStyles.rule, {backgroundColor: palette.lineColor_01}]} />
        </View>
      </SwipeRow>
    </View>
  );
}

const DeviceManageStyles = StyleSheet.create({
  first: {paddingTop: 10},
  row: {height: 67},
  content: {flex: 1, justifyContent: 'space-between', paddingHorizontal: 10, paddingVertical: 8},
  line: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flexShrink: 1, fontSize: StyleConstants.textNormal},
  badge: {height: 26, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 5},
  small: {fontSize: StyleConstants.textSmall},
  timeLabel: {maxWidth: '45%', flexShrink: 0, marginLeft: 'auto'},
  model: {flex: 1},
  rule: {position: 'absolute', left: 10, right: 0, bottom: 0, height: StyleSheet.hairlineWidth},
});
