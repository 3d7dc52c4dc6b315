/*
 * Shows a draggable button above the page and keeps where the user put it. The drag state is made
 * once in the outer component, so it survives while `isShow` is false; the drawn button is mounted
 * anew each time and waits out its delay again. A stored or waiting position goes into
 * `translation`, finger moves are added to it, and the drawing clamps the result to the screen. On
 * release the unclamped position is stored.
 */
import {useEffect, useState} from 'react';
import {Animated, PanResponder, StyleSheet, View, type PanResponderGestureState} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {UserType} from '@/core/config/userTypes';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Layer} from '@/core/overlay/Layer';
import {AppStorage, type HomeButtonPosition} from '@/core/storage/appStorage';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {reportError} from '@/platform/services/crashReports';
import {dragRanges, HOME_BUTTON, isDrag, shiftBelowBar} from './homeButtonRules';

/** The page slides in first. */
const SHOW_DELAY_MS = 500;

type ButtonProps = {theme: ThemeKey; onPress: () => void};

type Props = ButtonProps & {isShow: boolean; /** Until it is dragged. */ isBelowBar?: boolean};

/** The round button that leads back to the games tab. The user can drag it out of the way. */
export function FloatingHomeButton({isShow, isBelowBar = false, ...button}: Props) {
  const [drag] = useState(createDrag);
  useEffect(() => {
    // Storage answers later than the effect below runs, so `restore` may replace a waiting
    // position, while `waitAt` never replaces a restored one.
    AppStorage.getAppHomeButtom().then((stored) => stored && drag.restore(stored), reportError);
  }, [drag]);
  useEffect(() => {
    const ranges = dragRanges(DeviceInfo.deviceWidth, DeviceInfo.deviceHeight, DeviceInfo.navH);
    drag.waitAt(isBelowBar ? shiftBelowBar(ranges) : {x: 0, y: 0});
  }, [drag, isBelowBar]);
  return isShow && <DelayedButton {...button} drag={drag} />;
}

/** The position is kept as the finger moved it. Only the drawing stops at the screen's edges. */
function createDrag() {
  const translation = new Animated.ValueXY();
  let resting = {x: 0, y: 0};
  // True once the position comes from storage or a drag. From then on `waitAt` changes nothing.
  let isPlaced = false;
  let hasJustEnded = false;
  // A gesture counts `dx` and `dy` from its own start, so they are added to where the button last
  // rested.
  const moved = (dx: number, dy: number) => ({x: resting.x + dx, y: resting.y + dy});

  function restore(position: HomeButtonPosition) {
    // The sum is finite only if both parts are, so one check turns away a missing or broken
    // coordinate.
    if (!Number.isFinite(position.x + position.y)) return;
    isPlaced = true;
    resting = position;
    translation.setValue(resting);
  }

  function waitAt(position: HomeButtonPosition) {
    if (isPlaced) return;
    resting = position;
    translation.setValue(resting);
  }

  // Serves release and termination alike, so a drag that is cut short also keeps its place.
  const rest = (_: unknown, {dx, dy}: Pick<PanResponderGestureState, 'dx' | 'dy'>) => {
    isPlaced = true;
    resting = moved(dx, dy);
    void AppStorage.setAppHomeButton(resting);
    hasJustEnded = true;
    // Without a delay the flag still falls only after the current event has been handled, so a
    // press within it is refused and the next one counts.
    setTimeout(() => (hasJustEnded = false));
  };

  const {panHandlers} = PanResponder.create({
    // Claims the touch before the touchable inside gets the move, but only once it is a drag; a
    // plain tap still reaches the button.
    onMoveShouldSetPanResponderCapture: (_, {dx, dy}) => isDrag(dx, dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_, {dx, dy}) => translation.setValue(moved(dx, dy)),
    onPanResponderRelease: rest,
    onPanResponderTerminate: rest,
  });
  return {
    translation,
    panHandlers,
    restore,
    waitAt,
    /** A browser takes a mouse that is lifted on the dragged button for a press, in the same breath. */
    isPress: () => !hasJustEnded,
  };
}

function DelayedButton({theme, onPress, drag}: ButtonProps & {drag: ReturnType<typeof createDrag>}) {
  const [isDue, setDue] = useState(false);
  // The device's size serves until the layer has been measured, and a new layout, as after a
  // rotation, moves the edges.
  const [screen, setScreen] = useState({width: DeviceInfo.deviceWidth, height: DeviceInfo.deviceHeight});
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), SHOW_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isDue) return null;

  const ranges = dragRanges(screen.width, screen.height, DeviceInfo.navH);
  // Equal input and output ranges change nothing between the edges. With a range from -300 to 0,
  // -120 is drawn at -120 and 40 at 0.
  const clamped = (axis: 'x' | 'y') =>
    drag.translation[axis].interpolate({inputRange: ranges[axis], outputRange: ranges[axis], extrapolate: 'clamp'});
  const brand = appRecord.name;

  return (
    <Layer level="homeButton">
      <View style={styles.screen} onLayout={({nativeEvent}) => setScreen(nativeEvent.layout)}>
        <Animated.View
          {...drag.panHandlers}
          style={[styles.circle, {transform: [{translateX: clamped('x')}, {translateY: clamped('y')}]}]}
        >
          <DebouncedTouchable
            aria-label={t('page.Game')}
            testID="home-button"
            activeOpacity={0.8}
            onPress={() => drag.isPress() && onPress()}
            style={[styles.button, {backgroundColor: THEME_PALETTES[theme].barCenterColor}]}
          >
            <SvgIcon
              name={BrandAssets.getBrandBarIcon(brand, UserType.CASH_PALAYER)}
              size={BrandAssets.getBrandIconSize(brand, UserType.CASH_PALAYER)}
              color={BrandAssets.getBrandIconColor(brand, UserType.CASH_PALAYER)}
            />
          </DebouncedTouchable>
        </Animated.View>
      </View>
    </Layer>
  );
}

const {size, left, bottom} = HOME_BUTTON;

/**
 * The `screen` view fills the layer only to be measured; 'box-none' lets touches beside the button
 * through to the page.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, pointerEvents: 'box-none'},
  circle: {position: 'absolute', left, bottom, width: size, height: size, borderRadius: size / 2, overflow: 'hidden'},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
});
