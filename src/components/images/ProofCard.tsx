import {useState} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {ImageViewer} from './ImageViewer';
import {ImageWithPlaceholder} from './ImageWithPlaceholder';

type ProofPickerProps = {theme: ThemeKey; path: string | undefined; onPress: () => void; style?: StyleProp<ViewStyle>};

/** Asks for a picture, and then shows it and offers to change it. */
export function ProofPicker({theme, path, onPress, style}: ProofPickerProps) {
  const {themeColor, txtGrayColor} = THEME_PALETTES[theme];
  const frame = [styles.card, !path && [styles.dashed, {borderColor: themeColor}], style];
  return (
    <DebouncedTouchable activeOpacity={0.8} style={frame} onPress={() => onPress()}>
      {path ? (
        <>
          <Image aria-hidden source={{uri: path}} resizeMode="stretch" style={styles.fill} />
          <View style={styles.strip}>
            <Text style={[styles.hint, {color: StyleConstants.whiteColor}]}>{t('page.Wallet_In_Upload_Tip')}</Text>
          </View>
        </>
      ) : (
        <>
          <SvgIcon name={ICONS.vq_upload_photo} size={40} color={themeColor} />
          <Text style={[styles.hint, {color: txtGrayColor}]}>{t('page.Wallet_In_Upload')}</Text>
        </>
      )}
    </DebouncedTouchable>
  );
}

type ProofViewProps = {
  theme: ThemeKey;
  title: string;
  /** The whole address. Without one the row says that there is no proof. */
  address?: string | null;
  /** The proof has been sent and cannot be seen yet. */
  isPending?: boolean;
  /** Shows the picture without waiting for "View". */
  isShown?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A proof that the server holds: a titled row, and below it the picture once the user asks for it. */
export function ProofView({theme, title, address, isPending, isShown = false, style}: ProofViewProps) {
  const [showImg, setShowImg] = useState(isShown);
  const {txtGrayColor, bgColor} = THEME_PALETTES[theme];
  const text = [styles.title, {color: txtGrayColor}];
  const hasProof = Boolean(address || isPending);
  return (
    <View style={[styles.block, style]}>
      <View style={styles.head}>
        <Text style={text}>{title}</Text>
        {!hasProof && <Text style={text}>{t('page.Common_None')}</Text>}
        {hasProof && !showImg && (
          <AppButton
            theme={theme}
            title={t('page.Common_View')}
            onPress={() => setShowImg(true)}
            style={styles.view}
            titleStyle={styles.hint}
          />
        )}
      </View>
      {hasProof && showImg && (
        <View style={[styles.card, styles.belowHead, {backgroundColor: bgColor}]}>
          {address && !isPending ? (
            <StoredPicture address={address} label={title} />
          ) : (
            <Image testID="pending-proof" source={IMAGES.vq_image_upload} resizeMode="contain" style={styles.pending} />
          )}
        </View>
      )}
    </View>
  );
}

function StoredPicture({address, label}: {address: string; label: string}) {
  const [isLoadFail, setLoadFail] = useState(false);
  const [modalVisible, setModalVisible] = useState(false);
  return (
    <>
      <DebouncedTouchable
        aria-label={isLoadFail ? t('page.Common_Retry_Click') : label}
        activeOpacity={0.8}
        style={styles.fill}
        onPress={() => (isLoadFail ? setLoadFail(false) : setModalVisible(true))}
      >
        {isLoadFail ? (
          <Image aria-hidden source={IMAGES.vq_upload_fail} resizeMode="contain" style={styles.fill} />
        ) : (
          <ImageWithPlaceholder
            source={{uri: address}}
            placeIcon={IMAGES.vq_image_default}
            onError={() => setLoadFail(true)}
            style={styles.fill}
          />
        )}
      </DebouncedTouchable>
      <ImageViewer modalVisible={modalVisible} imageData={address} close={() => setModalVisible(false)} />
    </>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  card: {...centred, height: 180, gap: 10, borderRadius: 5, overflow: 'hidden'},
  dashed: {borderWidth: 1, borderStyle: 'dashed'},
  fill: {width: '100%', height: '100%'},
  strip: {
    ...centred,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 34,
    backgroundColor: StyleConstants.modal,
  },
  hint: {fontSize: StyleConstants.textSmall},
  block: {paddingHorizontal: StyleConstants.designSpace},
  head: {minHeight: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10},
  title: {flexShrink: 1, fontSize: StyleConstants.textNormal},
  view: {height: 32, minWidth: 80, paddingHorizontal: 8},
  belowHead: {marginTop: 15},
  pending: {width: 45, height: 32},
});
