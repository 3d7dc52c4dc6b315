import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {packImage} from '@/core/look/packImages';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {t} from '@/i18n';
import {fitsGap, gapOf, puzzleWidthOn} from './puzzleGeometry';
import {SlideVerify} from './SlideVerify';
import type {SlideRules} from './useSlide';

type SlideVerifyDialogProps = Required<SlideRules> & {
  theme: ThemeKey;
  /** The picture, counted from 1. */
  number: number;
  /** Told where the gap lies in the picture's own frame, which is what the server knows. */
  onVerifyPassed: (x: number) => void;
  onVerifyFailed: (offset: number) => void;
  onClose: () => void;
};

const HEAD_HEIGHT = 50;
const PADDING = 20;

const getVerifyImg = (image: number) => packImage('verify', `slideverify${image}.jpg`);

const getVerifySlideImg = (image: number) => packImage('verify', `slideverify${image}.png`);

/** The slide puzzle on a card above the screen, for as long as it is mounted. */
export function SlideVerifyDialog(props: SlideVerifyDialogProps) {
  const {theme, number, onVerifyPassed, onVerifyFailed, onClose, ...rules} = props;
  const {bgColor_01, lineColor_01, txtDarkColor} = THEME_PALETTES[theme];
  const title = t('page.Code_Safe_Verify');
  const point = gapOf(number);

  const judge = (offset: number, scale: number) => {
    const fits = fitsGap(offset, point, scale);
    if (fits) onVerifyPassed(point.x);
    else onVerifyFailed(offset);
    return fits;
  };

  return (
    <Layer level="sheet">
      <Backdrop color="rgba(0,0,0,0.5)" label={title} onBack={onClose}>
        <View style={[styles.card, {width: puzzleWidthOn(DeviceInfo) + 2 * PADDING, backgroundColor: bgColor_01}]}>
          <View style={[styles.head, {borderBottomColor: lineColor_01}]}>
            <Text role="heading" style={[styles.title, {color: txtDarkColor}]}>
              {title}
            </Text>
            <DebouncedTouchable aria-label={t('page.Common_Close')} onPress={() => onClose()} style={styles.close}>
              <SvgIcon name={ICONS.vq_web_delete} size={24} />
            </DebouncedTouchable>
          </View>
          <View style={styles.body}>
            <SlideVerify
              {...rules}
              displayType="embedded"
              puzzle={getVerifyImg(number)}
              puzzlePiece={getVerifySlideImg(number)}
              point={point}
              slideTips={t('page.Code_Slide')}
              slideVerify={judge}
            />
          </View>
        </View>
      </Backdrop>
    </Layer>
  );
}

const styles = StyleSheet.create({
  card: {borderRadius: 8, userSelect: 'none'},
  head: {minHeight: HEAD_HEIGHT, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1},
  title: {
    flex: 1,
    marginLeft: HEAD_HEIGHT,
    marginVertical: 8,
    fontSize: StyleConstants.textNormal,
    textAlign: 'center',
  },
  close: {width: HEAD_HEIGHT, height: HEAD_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  body: {padding: PADDING},
});
