import {Image, StyleSheet, View, type ImageSourcePropType} from 'react-native';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {SwipeRow} from '@/components/people/SwipeRow';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

export type ChatListCellProps = {
  theme: ThemeKey;
  /** False turns swiping off. */
  scrollEnabled?: boolean;
  index?: number;
  deleteCallback?: () => void;
  tapCallback?: () => void;
  /** The picture of a one-to-one or system conversation. Given together with `avatars`, neither shows. */
  icon?: ImageSourcePropType;
  /** The avatar ids of a group's members, joined by commas. */
  avatars?: string;
  title?: string;
  /** He is no friend, and may have taken the name and the picture of one. */
  isStranger?: boolean;
  time?: string;
  /** Stands before the last message, like the tag `redTxt`. */
  littleIcon?: ImageSourcePropType;
  redTxt?: string;
  msg?: string;
  /** The conversation is muted. */
  isForbidden?: boolean;
  unReadNum?: number;
  /** A dot stands in for the count. */
  isPoint?: boolean;
};

export const ROW_HEIGHT = 72;

const PICTURE_SIZE = 50;
const HIGHEST_COUNT = 99;

/** One row of a list of conversations. */
export function ChatListCell(props: ChatListCellProps) {
  const {theme, scrollEnabled = true, index, deleteCallback, tapCallback, title, isStranger, time} = props;
  const palette = THEME_PALETTES[theme];
  return (
    <SwipeRow
      theme={theme}
      rowId={index}
      btnWidth={100}
      reConfirm
      disabled={!scrollEnabled}
      delete={deleteCallback}
      style={styles.swipe}
    >
      <DebouncedTouchable onPress={() => tapCallback?.()} style={[styles.row, {backgroundColor: palette.bgColor_01}]}>
        <Picture {...props} />
        <View style={[styles.lines, {borderBottomColor: palette.lineColor_01}]}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.title, {color: palette.txtDarkColor}]}>
              {title}
            </Text>
            {isStranger && (
              <View role="img" aria-label={t('page.Player_No_Friend')}>
                <SvgIcon name={ICONS.vq_status_mark} size={16} color={palette.themeColor} />
              </View>
            )}
            <Text style={[styles.small, {color: palette.txtGrayColor}]}>{time}</Text>
          </View>
          <LastMessage {...props} />
        </View>
      </DebouncedTouchable>
    </SwipeRow>
  );
}

function Picture({theme, icon, avatars, unReadNum = 0, isPoint}: ChatListCellProps) {
  const count = unReadNum > HIGHEST_COUNT ? `${HIGHEST_COUNT}+` : unReadNum;
  return (
    <View style={styles.picture}>
      {!!icon && !avatars && <Image aria-hidden source={icon} style={[styles.picture, styles.round]} />}
      {!!avatars && !icon && <GroupAvatar avatars={avatars} size={PICTURE_SIZE} />}
      {unReadNum > 0 && (
        <View style={[isPoint ? styles.dot : styles.badge, {backgroundColor: THEME_PALETTES[theme].txtRedColor}]}>
          {!isPoint && <Text style={[styles.small, styles.count]}>{count}</Text>}
        </View>
      )}
    </View>
  );
}

function LastMessage({theme, littleIcon, redTxt, msg, isForbidden}: ChatListCellProps) {
  const {bgColor_02, txtRedColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.line}>
      {!!littleIcon && <Image aria-hidden source={littleIcon} style={redTxt ? styles.largeMark : styles.mark} />}
      {!!redTxt && (
        <View style={[styles.tag, {backgroundColor: bgColor_02}]}>
          <Text style={[styles.small, {color: txtRedColor}]}>{redTxt}</Text>
        </View>
      )}
      <Text numberOfLines={1} style={[styles.message, {color: txtGrayColor}]}>
        {msg}
      </Text>
      {isForbidden && <Image aria-hidden source={IMAGES.chat_no} style={styles.mark} />}
    </View>
  );
}

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  swipe: {height: ROW_HEIGHT},
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: inset, paddingLeft: inset},
  picture: {width: PICTURE_SIZE, height: PICTURE_SIZE},
  round: {borderRadius: PICTURE_SIZE / 2},
  dot: {position: 'absolute', top: 0, right: 0, width: 10, height: 10, borderRadius: 5},
  badge: {position: 'absolute', top: -3, right: -5, minWidth: 18, height: 18, paddingHorizontal: 4, borderRadius: 9},
  count: {color: StyleConstants.whiteColor, lineHeight: 18, textAlign: 'center'},
  lines: {flex: 1, alignSelf: 'stretch', justifyContent: 'center', gap: 8, paddingRight: inset, borderBottomWidth: 1},
  line: {minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 5},
  title: {flex: 1, fontSize: StyleConstants.textBig},
  small: {fontSize: StyleConstants.textMin},
  mark: {width: 16, height: 16},
  largeMark: {width: 20, height: 20},
  tag: {height: 20, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 10},
  message: {flex: 1, fontSize: StyleConstants.textSmall},
});
