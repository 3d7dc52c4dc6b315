import {useRef} from 'react';
import {ActivityIndicator, Animated, StyleSheet, View, type ViewProps} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {onKeys} from '@/platform/views/keys';
import {useOneFinger} from '@/platform/views/useOneFinger';
import type {Slide, SlideStatus} from './useSlide';

/** Small enough that no gap can be stepped over. */
const KEY_STEP = 5;
const WHITE = StyleConstants.whiteColor;
const GREY = '#e4e7eb';

type Look = {icon: string; iconColor: string; button: string; border: string; fill: string};

const filled = (icon: string, color: string, fill: string): Look => ({
  icon,
  iconColor: WHITE,
  button: color,
  border: color,
  fill,
});

export const SLIDE_LOOKS: Record<SlideStatus, Look> = {
  READY: {icon: ICONS.vq_slide_right, iconColor: '#5C6167', button: WHITE, border: GREY, fill: GREY},
  MOVING: filled(ICONS.vq_slide_right, '#3C91ED', '#CAE0F6'),
  VERIFY_PASS: filled(ICONS.vq_select, '#0BCE6C', '#E9F7EE'),
  VERIFY_FAIL: filled(ICONS.vq_slide_fail, '#ED1C34', '#FAE6EB'),
};

type SlideTrackProps = {slide: Slide; buttonWidth: number; hint: string};

/** The button in its track. It follows a finger or a mouse; or the arrow keys, with Enter to let go. */
export function SlideTrack({slide, buttonWidth, hint}: SlideTrackProps) {
  const look = SLIDE_LOOKS[slide.slideStatus];
  const grippedAt = useRef(0);
  const forward = () => slide.moveBy(KEY_STEP);
  const back = () => slide.moveBy(-KEY_STEP);
  const spokenActions: Record<string, () => void> = {increment: forward, decrement: back, activate: slide.release};

  const fingers = useOneFinger({
    grab({pageX}) {
      grippedAt.current = pageX;
      slide.moveTo(0);
    },
    move: ({pageX}) => slide.moveTo(pageX - grippedAt.current),
    release: slide.release,
    abandon: slide.abandon,
  });

  const handlers: ViewProps = {
    ...onKeys({ArrowRight: forward, ArrowLeft: back, Enter: slide.release, ' ': slide.release}),
    accessibilityActions: Object.keys(spokenActions).map((name) => ({name})),
    onAccessibilityAction: ({nativeEvent}) => spokenActions[nativeEvent.actionName]?.(),
    onStartShouldSetResponder: () => slide.isFree,
    onResponderTerminationRequest: () => false,
    ...fingers,
  };

  return (
    <View style={styles.track}>
      <View style={[StyleSheet.absoluteFill, styles.groove, {paddingLeft: buttonWidth}]}>
        {slide.slideStatus === 'READY' && (
          <Text numberOfLines={2} selectable={false} style={styles.hint}>
            {hint}
          </Text>
        )}
      </View>
      <Animated.View style={{width: slide.offset, backgroundColor: look.fill}} />
      <View
        {...handlers}
        accessible
        role="slider"
        aria-label={hint}
        aria-disabled={!slide.isFree}
        tabIndex={0}
        style={[
          styles.button,
          BROWSER_DRAG,
          {width: buttonWidth, backgroundColor: look.button, borderColor: look.border},
        ]}
      >
        {slide.verifying ? (
          <ActivityIndicator color={look.iconColor} />
        ) : (
          <SvgIcon name={look.icon} size={20} color={look.iconColor} />
        )}
      </View>
    </View>
  );
}

/** Keeps a browser from taking the finger for its own scrolling. Phones pass over it. */
const BROWSER_DRAG: object = {touchAction: 'none'};

const styles = StyleSheet.create({
  track: {height: 45, flexDirection: 'row'},
  groove: {justifyContent: 'center', borderWidth: 1, borderColor: GREY, backgroundColor: '#F7F9FA'},
  hint: {color: '#5C6167', fontSize: StyleConstants.textSmall, textAlign: 'center'},
  button: {alignItems: 'center', justifyContent: 'center', borderWidth: 1, cursor: 'pointer'},
});
