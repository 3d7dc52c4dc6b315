import {use, type ReactElement, type ReactNode} from 'react';
import {StatusBar, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {BackButton} from './BackButton';

export type NavBarProps = {
  theme: ThemeKey;
  title?: string;
  /** A big title at the left, followed by `right` as it is. Nothing else is drawn then. */
  leftTitle?: string;
  /** Stands in the back button's place; true leaves that empty. */
  left?: ReactElement | true;
  /** Without it the back button closes the top screen, and calls no `callback` parameter. */
  leftAction?: () => void;
  /** What a screen reader calls a `left` element that has no text. */
  leftLabel?: string;
  right?: ReactNode;
  /** Without it `right` handles its own presses. */
  rightAction?: () => void;
  /** What a screen reader calls a `right` element that has no text. */
  rightLabel?: string;
  /** In the centre, before the title. */
  content?: ReactNode;
  /** True for no background, or a colour in the place of the palette's. Title and arrow turn white. */
  transparent?: boolean | string;
  /** The arrow's colour on a transparent bar. */
  backColor?: string;
  /** Hides the status bar. */
  barHidden?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  leftStyle?: StyleProp<ViewStyle>;
  rightStyle?: StyleProp<ViewStyle>;
};

const SMALLEST_TITLE_SCALE = 0.55;

export function NavBar(props: NavBarProps) {
  const {theme, leftTitle, right, transparent, barHidden = false, style, contentStyle, titleStyle} = props;
  const palette = THEME_PALETTES[theme];
  const backgroundColor = transparent === true ? 'transparent' : transparent || palette.barColor;
  return (
    <View style={[styles.bar, useBarFrame(), {backgroundColor}, style]}>
      <StatusBar barStyle="dark-content" hidden={barHidden} />
      <View style={[styles.row, contentStyle]}>
        {leftTitle ? (
          <>
            <View style={styles.leftTitleArea}>
              <Title text={leftTitle} style={[styles.leftTitle, {color: palette.txtDarkColor}, titleStyle]} />
            </View>
            {right}
          </>
        ) : (
          <ThreeAreas {...props} />
        )}
      </View>
    </View>
  );
}

/** Lets a head begin at the window's top. Below a notch that lies outside the screen's safe area, however deep that is. */
export function useUnderNotch() {
  const notch = use(SafeAreaInsetsContext)?.top ?? DeviceInfo.statusH;
  return DeviceInfo.isIphoneX ? {marginTop: -notch, paddingTop: notch} : undefined;
}

/** The bar reaches under the status bar. */
export function useBarFrame() {
  const {navH, statusH} = DeviceInfo;
  const reach = useUnderNotch() ?? {paddingTop: statusH};
  return {...reach, height: navH - statusH + reach.paddingTop};
}

function ThreeAreas(props: NavBarProps) {
  const {theme, title, content, left, leftAction, right, rightAction, transparent, backColor} = props;
  const palette = THEME_PALETTES[theme];
  const color = transparent ? palette.barTintColor_01 : palette.barTintColor;
  const leftSide = !content && (left && left !== true && !props.leftLabel ? styles.wordSide : styles.iconSide);
  const rightSide = !content && (right && !props.rightLabel ? styles.wordSide : styles.iconSide);
  return (
    <>
      <View style={[styles.left, leftSide, props.leftStyle]}>
        {!left && <BackButton color={(transparent && backColor) || color} onPress={leftAction} />}
        {left !== true && <Side element={left} action={leftAction} label={props.leftLabel} />}
      </View>
      <View style={content ? styles.centre : styles.titleArea}>
        {content}
        {!!title && <Title text={title} style={[styles.title, {color}, props.titleStyle]} />}
      </View>
      <View style={[styles.right, rightSide, props.rightStyle]}>
        <Side element={right} action={rightAction} label={props.rightLabel} />
      </View>
    </>
  );
}

function Side({element, action, label}: {element: ReactNode; action?: () => void; label?: string}) {
  if (!element || !action) return element;
  return (
    <DebouncedTouchable aria-label={label} style={styles.pressable} onPress={() => action()}>
      {element}
    </DebouncedTouchable>
  );
}

function Title({text, style}: {text: string; style: StyleProp<TextStyle>}) {
  return (
    <Text role="heading" {...useShrinkToFit(text, SMALLEST_TITLE_SCALE)} style={style}>
      {text}
    </Text>
  );
}

const area = {flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch'} as const;

const styles = StyleSheet.create({
  bar: {zIndex: 1000, overflow: 'hidden'},
  row: {...area, flex: 1},
  left: {...area, flex: 1},
  centre: {...area, flex: 2, justifyContent: 'center'},
  // As wide as the title. The sides grow alike and so keep it in the middle; a long title moves into the emptier one.
  titleArea: {...area, flexShrink: 1, marginHorizontal: 6},
  right: {...area, flex: 1, justifyContent: 'flex-end'},
  wordSide: {minWidth: '25%'},
  iconSide: {minWidth: 50},
  pressable: {alignSelf: 'stretch', justifyContent: 'center', flexShrink: 1},
  title: {flexShrink: 1, fontSize: StyleConstants.textBig1, textAlign: 'center'},
  leftTitleArea: {...area, flex: 1, marginHorizontal: 10},
  leftTitle: {
    flexShrink: 1,
    fontSize: StyleConstants.textBigger,
    fontWeight: DeviceInfo.deviceOS === 'ios' ? '500' : '400',
  },
});
