import {StyleSheet, View} from 'react-native';
import type {Avatar} from '@/core/look/avatarSource';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {BadgedAvatar} from './BadgedAvatar';

type FriendHeaderCardProps = {
  theme: ThemeKey;
  name?: string | null;
  /** Stands below `name`, or in its place when that is empty. */
  nick?: string | null;
  uid?: string | number | null;
  avatarId?: Avatar;
  avatarImg?: Avatar;
  /** Puts the real-name mark on the avatar. */
  hasRealName?: boolean;
  /** Calls the id an account. */
  isAgent?: boolean;
  /** Shows the arrow. */
  hasNext?: boolean;
  hasLine?: boolean;
  callback?: () => void;
};

/** The head of a person's profile. */
export function FriendHeaderCard(props: FriendHeaderCardProps) {
  const {theme, name, nick, uid, hasLine = true, callback} = props;
  const palette = THEME_PALETTES[theme];
  const detail = (label: string, value: string | number) => (
    <Text numberOfLines={1} style={[styles.detail, {color: palette.txtGrayColor}]}>{`${label}：${value}`}</Text>
  );

  const content = (
    <View style={styles.card}>
      <BadgedAvatar
        avatarId={props.avatarId}
        avatarImg={props.avatarImg}
        size={65}
        badge={props.hasRealName ? IMAGES.vq_vip : undefined}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, {color: palette.txtDarkColor}]}>
          {name || nick}
        </Text>
        {!!name && !!nick && detail(t('page.Common_Name'), nick)}
        {detail(props.isAgent ? t('page.Common_Account') : 'UID', uid ?? '')}
      </View>
      {props.hasNext && <SvgIcon name={ICONS.vq_next} size={14} color={palette.txtGrayColor} />}
    </View>
  );

  return (
    <View style={{backgroundColor: palette.bgColor_01}}>
      {callback ? (
        <DebouncedTouchable activeOpacity={0.5} onPress={() => callback()}>
          {content}
        </DebouncedTouchable>
      ) : (
        content
      )}
      {hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {minHeight: 100, flexDirection: 'row', alignItems: 'center', padding: StyleConstants.designSpace},
  texts: {flex: 1, alignSelf: 'stretch', justifyContent: 'space-evenly', marginLeft: 15, marginRight: 5},
  name: {fontSize: StyleConstants.textBigger},
  detail: {fontSize: StyleConstants.textSmall},
  line: {height: 1},
});
