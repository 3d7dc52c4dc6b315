import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {SvgIcon} from '@/core/look/SvgIcon';
import {PACKET_COLOURS} from '../packetColours';
import type {WayToShare} from './sharing';

/** A way to share a packet as a small round button on a card. */
export function GoldButton({icon, title, onPress}: WayToShare) {
  return (
    <DebouncedTouchable aria-label={title} style={styles.button} onPress={() => onPress()}>
      <SvgIcon name={icon} size={24} color={PACKET_COLOURS.gold} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PACKET_COLOURS.mist,
  },
});
