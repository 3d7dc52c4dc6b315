import {Image, type ImageProps} from 'expo-image';
import {Animated, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAnnouncement} from '@/core/look/useAnnouncement';
import {t, type TextKey} from '@/i18n';
import builtInPuzzle from '@assets/img/slideverify/puzzle.jpg';
import builtInPiece from '@assets/img/slideverify/puzzlePiece.png';
import {BUILT_IN_GAP, fitsBuiltInGap, FRAME, PIECE_MARGIN, puzzleWidthOn, type GapPoint} from './puzzleGeometry';
import {SLIDE_LOOKS, SlideTrack} from './SlideTrack';
import {useSlide, type SlideRules, type SlideStatus} from './useSlide';

type ImageSize = {puzzleWidth: number; puzzleHeight: number; puzzlePieceWidth: number};

export type SlideVerifyProps = SlideRules & {
  puzzle?: ImageProps['source'];
  puzzlePiece?: ImageProps['source'];
  point?: GapPoint;
  /** Says whether the piece, let go at this offset, has passed. */
  slideVerify?: (offset: number, scale: number) => boolean | Promise<boolean>;
  /** Shows and judges the pair that comes with the app, and tells the verdict to the next two. */
  useDefault?: boolean;
  onVerifyPassed?: () => void;
  onVerifyFailed?: () => void;
  imageSize?: ImageSize;
  /** With "triggered" the picture floats above the track, and only while it is needed. */
  displayType?: string;
  showRefresh?: boolean;
  /** The hint in the track. */
  slideTips?: string;
};

const TRACK_GAP = 20;
const VERDICTS: Partial<Record<SlideStatus, TextKey>> = {
  VERIFY_PASS: 'page.Common_Success',
  VERIFY_FAIL: 'page.Code_Correct_Not',
};

/** The built-in pair keeps the size that it was drawn in, as its gap is measured without a scale. */
function usualSize(isBuiltIn = false): ImageSize {
  const puzzleWidth = isBuiltIn ? FRAME.width : puzzleWidthOn(DeviceInfo);
  return {puzzleWidth, puzzleHeight: (FRAME.height * puzzleWidth) / FRAME.width, puzzlePieceWidth: FRAME.piece};
}

/** A picture with a gap, and the slider that moves the missing piece. */
export function SlideVerify(props: SlideVerifyProps) {
  const {useDefault, imageSize = usualSize(useDefault), displayType = 'triggered'} = props;
  const {puzzleWidth: width, puzzleHeight: height, puzzlePieceWidth} = imageSize;
  const scale = width / FRAME.width;
  const pieceSide = puzzlePieceWidth * (useDefault ? 1 : scale);
  const pieceTop = useDefault ? BUILT_IN_GAP.y : (props.point?.y ?? 0) * scale;
  const buttonWidth = pieceSide + 2 * PIECE_MARGIN;

  const slide = useSlide(props, width - buttonWidth, (offset) => {
    if (!useDefault) return props.slideVerify?.(offset, scale) ?? false;
    const fits = fitsBuiltInGap(offset);
    (fits ? props.onVerifyPassed : props.onVerifyFailed)?.();
    return fits;
  });
  const {slideStatus, lockout} = slide;
  const hasFailed = slideStatus === 'VERIFY_FAIL';
  const floats = displayType === 'triggered';

  return (
    <View style={{width}}>
      {(!floats || slideStatus === 'MOVING' || hasFailed) && (
        <View style={[{width, height}, floats ? [styles.floating, {top: -height - TRACK_GAP}] : styles.standing]}>
          <Image source={useDefault ? builtInPuzzle : props.puzzle} style={StyleSheet.absoluteFill} />
          <Animated.View style={[styles.piece, {top: pieceTop, transform: [{translateX: slide.offset}]}]}>
            <Image
              source={useDefault ? builtInPiece : props.puzzlePiece}
              style={{width: pieceSide, height: pieceSide}}
            />
          </Animated.View>
          {props.showRefresh && (
            <DebouncedTouchable
              aria-label={t('page.Common_Retry')}
              disabled={slide.verifying}
              onPress={() => props.refresh?.()}
              style={styles.refresh}
            >
              <SvgIcon name={ICONS.vq_reset} size={22} color={StyleConstants.whiteColor} />
            </DebouncedTouchable>
          )}
          <Verdict status={slideStatus} />
        </View>
      )}
      <SlideTrack slide={slide} buttonWidth={buttonWidth} hint={props.slideTips ?? '向右滑动左侧箭头填充拼图'} />
      {(hasFailed || lockout !== undefined) && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          {lockout !== undefined && (
            <View style={[styles.lockout, {height}]}>
              <Text role="timer" style={styles.lockoutText}>{`${t('page.Code_Errors_Out')} (${lockout})`}</Text>
            </View>
          )}
        </View>
      )}
    </View>
  );
}

function Verdict({status}: {status: SlideStatus}) {
  const key = VERDICTS[status];
  const text = key && t(key);
  useAnnouncement(text);
  if (!text) return null;
  const {button: color, fill} = SLIDE_LOOKS[status];
  return (
    <Text role="status" style={[styles.verdict, {color, backgroundColor: fill}]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  standing: {marginBottom: TRACK_GAP},
  floating: {position: 'absolute'},
  piece: {position: 'absolute', left: PIECE_MARGIN},
  refresh: {position: 'absolute', top: 0, right: 0, padding: 8},
  verdict: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 10,
    paddingVertical: 4,
    fontSize: StyleConstants.textSmall,
  },
  veil: {backgroundColor: 'rgba(255,255,255,0.8)'},
  lockout: {justifyContent: 'center', padding: 15},
  lockoutText: {color: StyleConstants.darkColor, fontSize: StyleConstants.textNormal, textAlign: 'center'},
});
