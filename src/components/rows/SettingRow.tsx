import {StyleSheet, Switch, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';

type PlainRow = {isSwitch?: false; callback?: () => void};
/** The switch does not move by itself: the screen sets `isOpen` from the callback. */
type SwitchRow = {isSwitch: true; callback?: (isOpen: boolean) => void};

export type SettingRowProps = (PlainRow | SwitchRow) & {
  theme: ThemeKey;
  title?: string;
  detail?: string;
  /** A second text, under the row. */
  moreDetail?: string;
  /** Shows the arrow. */
  hasNext?: boolean;
  isOpen?: boolean;
  /** Gives the switch the red of the red packets. */
  isRedPacket?: boolean;
  hasLine?: boolean;
  /** Space above the row. */
  top?: number;
  /** Space below the row. */
  bottom?: number;
  style?: StyleProp<ViewStyle>;
  /** For the part above `moreDetail`. */
  infoStyle?: StyleProp<ViewStyle>;
  detailStyle?: StyleProp<TextStyle>;
};

const RED_PACKET_COLOR = '#E65940';

export function SettingRow(props: SettingRowProps) {
  const {theme, title, detail, moreDetail, hasNext = true, hasLine = true, top, bottom} = props;
  const palette = THEME_PALETTES[theme];
  const grey = {color: palette.txtGrayColor};

  const content = (
    <>
      <View style={[styles.row, props.infoStyle]}>
        <Text numberOfLines={2} style={[styles.title, {color: palette.txtDarkColor}]}>
          {title}
        </Text>
        {props.isSwitch ? (
          <RowSwitch {...props} />
        ) : (
          <>
            <Text numberOfLines={1} style={[styles.detail, !!detail && styles.givenDetail, grey, props.detailStyle]}>
              {detail}
            </Text>
            {hasNext && <SvgIcon name={ICONS.vq_next} size={12} color={palette.txtGrayColor} style={styles.arrow} />}
          </>
        )}
      </View>
      {!!moreDetail && (
        <Text numberOfLines={2} style={[styles.moreDetail, grey]}>
          {moreDetail}
        </Text>
      )}
    </>
  );

  return (
    <View style={[{backgroundColor: palette.bgColor_01, marginTop: top, marginBottom: bottom}, props.style]}>
      {props.isSwitch || !props.callback ? (
        content
      ) : (
        <DebouncedTouchable activeOpacity={hasNext ? 0.5 : 1} onPress={() => props.callback?.()}>
          {content}
        </DebouncedTouchable>
      )}
      {hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_02}]} />}
    </View>
  );
}

function RowSwitch({theme, title, isOpen = false, isRedPacket, callback}: SettingRowProps & SwitchRow) {
  const palette = THEME_PALETTES[theme];
  // The second is react-native-web's own, and green unless it is given.
  const thumb = {thumbColor: palette.bgColor_01, activeThumbColor: palette.bgColor_01};
  return (
    <Switch
      {...thumb}
      aria-label={title}
      value={isOpen}
      trackColor={{false: palette.bgColor, true: isRedPacket ? RED_PACKET_COLOR : palette.themeColor}}
      ios_backgroundColor={palette.bgColor}
      onValueChange={() => callback?.(!isOpen)}
      style={styles.switch}
    />
  );
}

const inset = StyleConstants.designSpace_Big;

const styles = StyleSheet.create({
  row: {
    height: 55,
    paddingHorizontal: inset,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: {flexShrink: 1, fontSize: StyleConstants.textBig},
  detail: {flex: 1, textAlign: 'right', fontSize: StyleConstants.textNormal},
  givenDetail: {minWidth: '25%', marginLeft: 10},
  arrow: {marginLeft: 5},
  switch: {marginLeft: 10, alignSelf: 'center'},
  moreDetail: {marginHorizontal: inset, marginBottom: 10, lineHeight: 22, fontSize: StyleConstants.textSmall},
  line: {height: 1, marginLeft: inset},
});
