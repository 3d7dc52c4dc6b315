import {StyleSheet} from 'react-native';
import type {ThemeKey} from '@/core/look/palettes';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {ownerLine, type AngPaoInfo} from './angPaoInfo';
import {OpenedSkin} from './OpenedSkin';
import {SkinCloseButton} from './SkinCloseButton';

const MASK = 'rgba(0,0,0,0.7)';

type AngPaoOpenedModalProps = {
  angPaoInfo: AngPaoInfo;
  /** Asks the owner to unmount it. */
  callback: () => void;
  currentTheme: ThemeKey;
};

const stayOpen = () => {};

/** Shows a packet that the user has opened over the whole screen, for as long as it is mounted. */
export function AngPaoOpenedModal({angPaoInfo, callback, currentTheme}: AngPaoOpenedModalProps) {
  return (
    <Layer level="sheet">
      <Backdrop color={MASK} label={ownerLine(angPaoInfo)} onPress={callback} onBack={stayOpen}>
        <OpenedSkin theme={currentTheme} angPaoInfo={angPaoInfo} style={styles.skin} />
        <SkinCloseButton style={styles.close} onPress={callback} />
      </Backdrop>
    </Layer>
  );
}

const styles = StyleSheet.create({
  // No closed skin has to be met here. Centred together, skin and button fit the smallest phones.
  skin: {marginTop: 0},
  close: {marginTop: 20},
});
