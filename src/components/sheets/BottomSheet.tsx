import {useEffect, useState, type ReactNode} from 'react';
import {Animated, Easing, StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {StyleConstants} from '@/core/look/styleConstants';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {HAS_NATIVE_DRIVER} from '@/platform/views/nativeDriver';

type BottomSheetProps = {
  isOpen: boolean;
  /** The sheet's name for screen readers. */
  label?: string;
  /** A tap beside the sheet, or the back button. */
  onPressOutside: () => void;
  style?: StyleProp<ViewStyle>;
  /** Drawn until the sheet has slid away. */
  children: ReactNode;
};

const SLIDE_IN = {toValue: 1, duration: 220, easing: Easing.out(Easing.poly(3))};
const SLIDE_OUT = {toValue: 0, duration: 160, easing: Easing.in(Easing.poly(2))};

/** A panel that slides up from the bottom edge over a dimmed ground. */
export function BottomSheet({isOpen, label, onPressOutside, style, children}: BottomSheetProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const [height, setHeight] = useState(DeviceInfo.deviceHeight);
  const [isDrawn, setDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setDrawn(true);

  useEffect(() => {
    if (!isDrawn) return;
    const slide = Animated.timing(progress, {
      ...(isOpen ? SLIDE_IN : SLIDE_OUT),
      useNativeDriver: HAS_NATIVE_DRIVER,
    });
    slide.start(({finished}) => {
      if (finished && !isOpen) setDrawn(false);
    });
    return () => slide.stop();
  }, [isOpen, isDrawn, progress]);

  if (!isDrawn) return null;
  const translateY = progress.interpolate({inputRange: [0, 1], outputRange: [height, 0]});
  return (
    <Layer level="sheet">
      <Animated.View style={[StyleSheet.absoluteFill, styles.dim, {opacity: progress}]} />
      <Backdrop placement="bottom" color="transparent" label={label} onPress={onPressOutside}>
        <Animated.View
          onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
          style={[styles.panel, style, {transform: [{translateY}]}]}
        >
          {children}
        </Animated.View>
      </Backdrop>
    </Layer>
  );
}

const styles = StyleSheet.create({
  dim: {backgroundColor: StyleConstants.modal},
  panel: {
    maxHeight: '88%',
    paddingBottom: DeviceInfo.isIphoneX ? 30 : 0,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
  },
});
