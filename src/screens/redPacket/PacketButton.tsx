import {StyleSheet} from 'react-native';
import {AppButton, type AppButtonProps} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {PACKET_COLOURS} from './packetColours';

type PacketButtonProps = Pick<AppButtonProps, 'title' | 'onPress' | 'style' | 'color'> & {isActive?: boolean};

/** The red button of the packet screens, whose title is white in every brand. */
export function PacketButton({isActive = true, color = PACKET_COLOURS.red, ...button}: PacketButtonProps) {
  return (
    <AppButton
      {...button}
      type={isActive ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
      color={isActive ? color : '#DADDE3'}
      titleStyle={styles.title}
    />
  );
}

const styles = StyleSheet.create({title: {color: StyleConstants.whiteColor}});
