import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAnnouncement} from '@/core/look/useAnnouncement';
import {TouchShield} from './TouchShield';

type ToastBoxProps = {
  text?: string;
  /** An entry of `ICONS`. Without one a spinner turns. */
  icon?: string;
};

export function ToastBox({text, icon}: ToastBoxProps) {
  useAnnouncement(text);
  return (
    <TouchShield>
      <View
        accessible
        role="alert"
        style={[styles.box, icon ? styles.marked : styles.waiting, DeviceInfo.isPad && styles.onPad]}
      >
        {icon ? (
          <SvgIcon name={icon} size={32} />
        ) : (
          <ActivityIndicator aria-hidden size="small" color={StyleConstants.whiteColor} />
        )}
        {!!text && <Text style={styles.text}>{text}</Text>}
      </View>
    </TouchShield>
  );
}

const styles = StyleSheet.create({
  box: {alignItems: 'center', padding: 15, borderRadius: 8, backgroundColor: 'rgba(0,0,0,0.8)'},
  waiting: {maxWidth: DeviceInfo.deviceWidth / 2},
  marked: {minWidth: 100, maxWidth: '80%'},
  onPad: {minWidth: 120, maxWidth: 280},
  text: {
    maxWidth: '100%',
    marginTop: 10,
    color: StyleConstants.whiteColor,
    fontSize: StyleConstants.textSmall,
    textAlign: 'center',
  },
});
