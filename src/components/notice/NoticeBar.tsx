import type {ReactNode} from 'react';
import {Image, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type Palette, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAnnouncement} from '@/core/look/useAnnouncement';

export type NoticeType = 'normal' | 'gaming' | 'error' | 'warn' | 'referrer' | 'fail';

export type NoticeBarProps = {
  theme: ThemeKey;
  type?: NoticeType;
  detail: string | undefined;
  /** The padding at both sides. */
  space?: number;
  /** The most lines that the text may take. */
  numberLine?: number;
  /** The title of a pill button at the right end, which calls `callback`. */
  actionTitle?: string;
  callback?: () => void;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  actionStyle?: StyleProp<ViewStyle>;
  actionTitleStyle?: StyleProp<TextStyle>;
};

type Look = {background: string; text: string; mark?: ReactNode};

const branded = ({secondaryColor, themeColor}: Palette, icon: string): Look => ({
  background: secondaryColor,
  text: themeColor,
  mark: <SvgIcon name={icon} size={20} color={themeColor} />,
});

const LOOKS: Record<NoticeType, (palette: Palette) => Look> = {
  normal: (palette) => ({background: palette.bgColor, text: palette.txtGrayColor}),
  gaming: (palette) => branded(palette, ICONS.vq_status_horn),
  referrer: (palette) => branded(palette, ICONS.vq_status_mark),
  error: (palette) => ({
    background: palette.bgColor_02,
    text: palette.txtRedColor,
    mark: <SvgIcon name={ICONS.vq_status_warning} size={20} />,
  }),
  warn: (palette) => ({
    background: palette.txtWarnColorBg,
    text: palette.txtWarnColor,
    mark: <Image aria-hidden source={IMAGES.vq_status_warn} style={styles.picture} />,
  }),
  fail: (palette) => ({
    background: palette.bgColor_01,
    text: palette.txtGrayColor,
    mark: <Image aria-hidden source={IMAGES.vq_status_fail} style={styles.picture} />,
  }),
};

/** A strip with a mark, a text and perhaps a button. An error is read out when it appears. */
export function NoticeBar({
  theme,
  type = 'normal',
  detail,
  space = StyleConstants.designSpace,
  ...props
}: NoticeBarProps) {
  const palette = THEME_PALETTES[theme];
  const {background, text, mark} = (LOOKS[type] ?? LOOKS.fail)(palette);
  const actionColor = type === 'referrer' ? palette.txtThemeColor : palette.txtRedColor;
  const isError = type === 'error';
  useAnnouncement(isError ? detail : undefined);

  return (
    <View
      role={isError ? 'alert' : undefined}
      style={[styles.strip, {backgroundColor: background, paddingHorizontal: space}, props.style]}
    >
      {mark}
      <View style={styles.middle}>
        {!!detail && (
          <Text numberOfLines={props.numberLine} style={[styles.text, {color: text}, props.titleStyle]}>
            {detail}
          </Text>
        )}
      </View>
      {!!props.actionTitle && (
        <DebouncedTouchable
          hitSlop={8}
          onPress={() => props.callback?.()}
          style={[styles.pill, {backgroundColor: palette.bgColor_01}, props.actionStyle]}
        >
          <Text numberOfLines={1} style={[styles.pillTitle, {color: actionColor}, props.actionTitleStyle]}>
            {props.actionTitle}
          </Text>
        </DebouncedTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {alignSelf: 'stretch', minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 7},
  picture: {width: 18, height: 18, borderRadius: 9},
  middle: {flex: 1},
  text: {fontSize: StyleConstants.textSmall},
  pill: {height: 26, maxWidth: '45%', justifyContent: 'center', paddingHorizontal: 12, borderRadius: 13},
  pillTitle: {fontSize: StyleConstants.textMin},
});
