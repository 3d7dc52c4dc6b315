import {Image} from 'expo-image';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {NORMAL_PALETTE} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {t} from '@/i18n';
import {heldData, pictureAddress, readPicture} from './pictureData';
import {savePicture, showSaveOutcome} from './savePicture';
import {ZoomView} from './ZoomView';

type ImageViewerProps = {
  modalVisible: boolean;
  /** A web address, a data address or a file. It is read when `modalVisible` becomes true, and only then. */
  imageData?: string | null;
  /** A square on a dimmed ground, for a QR code, instead of the zoom view with its buttons. */
  isCode?: boolean;
  /** The owner answers it by clearing `modalVisible`. */
  close: () => void;
};

type PictureProps = {source: string; close: () => void};

/** One picture above the screen. Keep it mounted: one that starts out visible can save only a data address. */
export function ImageViewer({modalVisible, imageData, isCode, close}: ImageViewerProps) {
  const [showing, setShowing] = useState({modalVisible, source: imageData ?? '', isRead: false});
  if (modalVisible !== showing.modalVisible) setShowing({modalVisible, source: imageData ?? '', isRead: true});
  if (!modalVisible) return null;

  const {source, isRead} = showing;
  return (
    <Layer level="sheet">
      {isCode ? (
        <CodePicture source={source} close={close} />
      ) : (
        <Picture source={source} isRead={isRead} close={close} />
      )}
    </Layer>
  );
}

function CodePicture({source, close}: PictureProps) {
  const side = DeviceInfo.isPad ? 280 : DeviceInfo.deviceWidth;
  const label = t('page.Common_View');
  return (
    <Backdrop color="rgba(0,0,0,0.3)" label={label} onPress={close}>
      <View accessible role="img" aria-label={label} style={{width: side, height: side}}>
        <Image aria-hidden source={{uri: pictureAddress(source)}} contentFit="contain" style={styles.fill} />
      </View>
    </Backdrop>
  );
}

/** Lives for one showing, so that nothing of an earlier picture can be shown or saved in its place. */
function Picture({source, isRead, close}: PictureProps & {isRead: boolean}) {
  const [base64, setBase64] = useState(() => heldData(source));
  useEffect(() => {
    if (isRead && source) readPicture(source).then(setBase64, () => setBase64(undefined));
  }, [isRead, source]);

  const label = t('page.Common_View');
  const box = {width: DeviceInfo.deviceWidth, height: DeviceInfo.deviceHeight - DeviceInfo.navH - 50};
  return (
    <Backdrop color="#000000" label={label} onBack={close}>
      <ZoomView uri={pictureAddress(source)} label={label} box={box} onTap={close} />
      <DebouncedTouchable aria-label={t('page.Common_Close')} style={styles.close} onPress={() => close()}>
        <SvgIcon name={ICONS.vq_close} size={14} color={StyleConstants.whiteColor} />
      </DebouncedTouchable>
      <DebouncedTouchable
        activeOpacity={0.8}
        style={styles.save}
        onPress={() => {
          if (base64) void savePicture(base64, 'modal.png').then(showSaveOutcome);
        }}
      >
        <Text style={styles.saveTitle}>{t('page.Common_Save')}</Text>
      </DebouncedTouchable>
    </Backdrop>
  );
}

const button = {position: 'absolute', alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  fill: {flex: 1},
  close: {
    ...button,
    top: DeviceInfo.statusH + 10,
    left: 20,
    width: 45,
    height: 45,
    borderRadius: 23,
    // The cross stays visible on a white picture.
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  save: {
    ...button,
    right: 20,
    bottom: DeviceInfo.isIphoneX ? 44 : 20,
    minWidth: 72,
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 5,
    backgroundColor: NORMAL_PALETTE.txtSuccessColor,
  },
  saveTitle: {fontSize: StyleConstants.textNormal, color: StyleConstants.whiteColor},
});
