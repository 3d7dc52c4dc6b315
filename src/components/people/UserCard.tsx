import {useState, type ReactNode} from 'react';
import {StyleSheet, View, type ImageSourcePropType, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {formatUID} from '@/components/money/masks';
import type {Avatar} from '@/core/look/avatarSource';
import {DebouncedTouchable, type DebouncedTouchableProps} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {FOR_POINTERS_ONLY} from '@/core/look/Touchable';
import {ownText, t} from '@/i18n';
import {BadgedAvatar} from './BadgedAvatar';
import {RoleMark} from './RoleMark';

export type UserCardProps = {
  theme: ThemeKey;
  userInfo?: {AvatarId?: Avatar; AvatarImg?: Avatar; FullName?: string | null; UID?: string | number | null} | null;
  /** Masks the UID, and adds the switch that shows it. */
  hasShow?: boolean;
  /** Adds the "Current" pill. */
  isCurrent?: boolean;
  /** Stands before the UID. */
  subPre?: string;
  /** A badge on the avatar. */
  subIcon?: ImageSourcePropType | null;
  /** A mark after the name. */
  roleIcon?: ImageSourcePropType | null;
  /** 0 no action; 1 a tick that cannot be pressed; 2 or more a button, which deletes unless it has an `actionIcon`. */
  hasAction?: number;
  /** An entry of `ICONS`. */
  actionIcon?: string;
  /** Tells screen readers what `actionIcon` stands for. */
  actionLabel?: string;
  hasLine?: boolean;
  titleNumberLines?: number;
  infoCallback?: () => void;
  avatarCallback?: () => void;
  actionCallback?: () => void;
  style?: StyleProp<ViewStyle>;
  /** For the avatar. */
  iconStyle?: StyleProp<ViewStyle>;
  /** For the line of avatar, texts and action. */
  contentStyle?: StyleProp<ViewStyle>;
  /** For the column of texts. */
  infoStyle?: StyleProp<ViewStyle>;
  nameStyle?: StyleProp<TextStyle>;
  accountStyle?: StyleProp<TextStyle>;
  lineStyle?: StyleProp<ViewStyle>;
};

const TICK = 1;
const ROUND_DELETE = 2;

/** One user in a row: avatar, name and UID. */
export function UserCard(props: UserCardProps) {
  const {theme, userInfo, hasShow, subPre = '', infoCallback} = props;
  const palette = THEME_PALETTES[theme];
  const [isShow, setShow] = useState(false);
  const uid = String(userInfo?.UID ?? '');

  return (
    <View style={[{backgroundColor: palette.bgColor_01}, props.style]}>
      <Part {...FOR_POINTERS_ONLY} callback={infoCallback} style={[styles.content, props.contentStyle]}>
        <Part aria-label={ownText('avatar')} callback={props.avatarCallback}>
          <BadgedAvatar
            avatarId={userInfo?.AvatarId}
            avatarImg={userInfo?.AvatarImg}
            size={30}
            badge={props.subIcon}
            style={props.iconStyle}
          />
        </Part>
        <View style={[styles.info, props.infoStyle]}>
          <Part callback={infoCallback} style={styles.textLine}>
            <Text
              numberOfLines={props.titleNumberLines}
              style={[styles.name, {color: palette.txtDarkColor}, props.nameStyle]}
            >
              {userInfo?.FullName}
            </Text>
            {props.isCurrent && (
              <View style={[styles.pill, {backgroundColor: palette.secondaryColor}]}>
                <Text style={[styles.small, {color: palette.txtThemeColor}]}>{t('page.Common_Current')}</Text>
              </View>
            )}
            <RoleMark source={props.roleIcon} />
          </Part>
          <View style={styles.textLine}>
            <Text style={[styles.account, {color: palette.txtTipColor}, props.accountStyle]}>
              {subPre + (hasShow && !isShow ? formatUID(uid) : uid)}
            </Text>
            {hasShow && (
              <DebouncedTouchable hitSlop={10} style={styles.toggle} onPress={() => setShow(!isShow)}>
                <Text style={[styles.small, {color: palette.txtThemeColor}]}>
                  {t(isShow ? 'page.Common_Hidden' : 'page.Common_Show')}
                </Text>
              </DebouncedTouchable>
            )}
          </View>
        </View>
        {!!props.hasAction && <Action {...props} />}
      </Part>
      {props.hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}, props.lineStyle]} />}
    </View>
  );
}

type PartProps = DebouncedTouchableProps & {callback?: () => void; children: ReactNode};

/** Can be pressed only when there is a callback. */
function Part({callback, ...touchable}: PartProps) {
  if (!callback) return <View style={touchable.style}>{touchable.children}</View>;
  return <DebouncedTouchable {...touchable} activeOpacity={0.5} onPress={() => callback()} />;
}

function Action({theme, hasAction, actionIcon, actionLabel, actionCallback}: UserCardProps) {
  const palette = THEME_PALETTES[theme];
  const isTick = hasAction === TICK;
  const deletes = !isTick && !actionIcon;
  const isRound = deletes && hasAction === ROUND_DELETE;
  const ownLabel = deletes ? 'page.Common_Delete' : 'page.Common_More';
  return (
    <DebouncedTouchable
      aria-label={actionLabel ?? t(isTick ? 'page.Common_Current' : ownLabel)}
      disabled={isTick}
      style={isRound ? [styles.roundAction, {backgroundColor: palette.bgColor_02}] : styles.action}
      onPress={() => actionCallback?.()}
    >
      <SvgIcon
        name={actionIcon || (isTick ? ICONS.vq_select : ICONS.vq_action_del)}
        size={actionIcon ? 24 : 18}
        color={deletes ? palette.txtRedColor : palette.themeColor}
      />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  content: {minHeight: 55, flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace},
  info: {flex: 1, marginLeft: 10, paddingVertical: 6, gap: 2},
  textLine: {flexDirection: 'row', alignItems: 'center'},
  name: {flexShrink: 1, fontSize: StyleConstants.textBig},
  pill: {marginLeft: 6, paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999},
  small: {fontSize: StyleConstants.textMin},
  account: {flexShrink: 1, fontSize: StyleConstants.textSmaller},
  toggle: {paddingHorizontal: 8, paddingVertical: 2},
  action: {width: 50, height: 50, alignItems: 'flex-end', justifyContent: 'center'},
  roundAction: {
    width: 40,
    height: 40,
    marginLeft: 10,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: {height: 1, marginLeft: 50},
});
