import {Image} from 'expo-image';
import {useRef, useState} from 'react';
import {Animated, StyleSheet, View, type GestureResponderEvent} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {GestureArea} from '@/platform/views/GestureArea';
import {fitted, gripOf, WHOLE, zoomed, type Grip, type Point, type Size} from './zoom';

type ZoomViewProps = {uri: string; label: string; box: Size; onTap: () => void};

const CENTRE: Point = {x: 0, y: 0};
const TAP_SLOP = 8;
const STEP = 1.5;
/** The distance of the mouse wheel that doubles the picture. */
const DOUBLING_DISTANCE = 300;
const KEY_FACTORS: Record<string, number> = {'+': STEP, '=': STEP, '-': 1 / STEP};
const KEY_MOVES: Record<string, Point> = {
  ArrowLeft: {x: 60, y: 0},
  ArrowRight: {x: -60, y: 0},
  ArrowUp: {x: 0, y: 60},
  ArrowDown: {x: 0, y: -60},
};

/** `centre` is where the box's centre lies on the page. */
type Gesture = {centre: Point; grip: Grip; fingers: number; isTap: boolean};

/** Brings a picture that fills the box back into its own proportions. A view of another size would load it once more. */
function proportions(picture: Size, box: Size) {
  const {width, height} = fitted(picture, box);
  return [{scaleX: width / box.width}, {scaleY: height / box.height}];
}

/** A picture fitted into a box, enlarged by a pinch, the mouse wheel or "+" and "-", and moved by a drag or the arrows. */
export function ZoomView({uri, label, box, onTap}: ZoomViewProps) {
  const [shown] = useState(() => ({scale: new Animated.Value(1), shift: new Animated.ValueXY()}));
  const zoom = useRef(WHOLE);
  const [picture, setPicture] = useState<Size>();
  const gesture = useRef<Gesture>(null);

  function change(factor: number, from = CENTRE, to = from) {
    zoom.current = zoomed(zoom.current, factor, from, to, box, picture ?? box);
    shown.scale.setValue(zoom.current.scale);
    shown.shift.setValue({x: zoom.current.x, y: zoom.current.y});
  }

  function gripIn({nativeEvent}: GestureResponderEvent, centre: Point) {
    const fingers = nativeEvent.touches.map(({pageX, pageY}) => ({x: pageX - centre.x, y: pageY - centre.y}));
    return {grip: gripOf(fingers[0] ?? CENTRE, fingers[1]), fingers: fingers.length};
  }

  function grab(event: GestureResponderEvent) {
    const {pageX, pageY, locationX, locationY} = event.nativeEvent;
    const centre = {x: pageX - locationX + box.width / 2, y: pageY - locationY + box.height / 2};
    gesture.current = {centre, ...gripIn(event, centre), isTap: true};
  }

  /** A finger that comes or goes moves the middle of the grip, which must not move the picture. */
  function regrip(event: GestureResponderEvent) {
    if (!gesture.current) return;
    const {centre, isTap} = gesture.current;
    const now = gripIn(event, centre);
    gesture.current = {centre, ...now, isTap: isTap && now.fingers < 2};
  }

  function move(event: GestureResponderEvent) {
    if (!gesture.current) return;
    const {centre, grip, fingers, isTap} = gesture.current;
    const now = gripIn(event, centre);
    if (isTap && Math.hypot(now.grip.x - grip.x, now.grip.y - grip.y) < TAP_SLOP) return;
    if (now.fingers === fingers) change(grip.spread ? now.grip.spread / grip.spread : 1, grip, now.grip);
    gesture.current = {centre, ...now, isTap: false};
  }

  function pressKey(key: string) {
    const [factor, shift] = [KEY_FACTORS[key], KEY_MOVES[key]];
    change(factor ?? 1, CENTRE, shift);
    return Boolean(factor ?? shift);
  }

  const transform = [...shown.shift.getTranslateTransform(), {scale: shown.scale}];
  return (
    <View style={box}>
      <GestureArea
        onKey={pressKey}
        onWheel={(distance, {x, y}) =>
          change(2 ** (-distance / DOUBLING_DISTANCE), {x: x - box.width / 2, y: y - box.height / 2})
        }
      >
        <View
          accessible
          tabIndex={0}
          role="img"
          aria-label={label}
          onStartShouldSetResponder={() => true}
          onResponderGrant={grab}
          onResponderStart={regrip}
          onResponderEnd={regrip}
          onResponderMove={move}
          onResponderRelease={() => gesture.current?.isTap && onTap()}
          style={styles.box}
        >
          <Animated.View aria-hidden testID="zoomed-picture" style={[styles.picture, {transform}]}>
            <Image
              source={{uri}}
              // Decoded no finer than the box, it would blur when enlarged. But Android ends an app that draws a bitmap above
              // 100 MB, so there the library may scale down: for "fill" only what is larger. An iPhone's would always.
              contentFit="fill"
              allowDownscaling={DeviceInfo.deviceOS !== 'ios'}
              onLoad={({source}) => setPicture(source)}
              style={[styles.picture, picture ? {transform: proportions(picture, box)} : styles.unmeasured]}
            />
          </Animated.View>
        </View>
      </GestureArea>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {flex: 1, overflow: 'hidden', pointerEvents: 'box-only'},
  picture: {flex: 1, pointerEvents: 'none'},
  unmeasured: {opacity: 0},
});
