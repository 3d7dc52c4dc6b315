import {memo} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {t, type TextKey} from '@/i18n';
import {ROOM_ICONS} from '../roomIcons';
import type {MenuEntry} from '../roomRules';

/** One code point each, and old enough for every phone to have a picture of it. */
const EMOJI = Array.from(
  '😀😁😂🤣😃😄😅😆😉😊😋😎😍😘😗😚🙂🤗🤔😐😑😶🙄😏😣😥😮🤐😯😪😫😴😌😛😜😝🤤😒😓😔😕🙃🤑😲😖😞😟😤😢😭😨😩😬😰😱😳😵😡😠😷🤒😇😈👻' +
    '👍👎👌👏🙏💪👋🤝👊🙌💖💔💕💯🔥✨🎉🎁🎂🌹💰💵💎🎲🎰🏆⚽🍀🍺🍜🌞🌙',
);

const MENU: Record<MenuEntry, {title: TextKey; icon: string}> = {
  gallery: {title: 'page.Common_Photo', icon: ROOM_ICONS.gallery},
  camera: {title: 'page.Common_Camera', icon: ROOM_ICONS.camera},
  redenvelope: {title: 'page.RedBag', icon: ICONS.vq_redbag},
  transfer: {title: 'page.Transfer', icon: ICONS.vq_exchange},
};

type EmojiProps = {palette: Palette; onEmoji: (emoji: string) => void; onDelete: () => void};

export const EmojiPanel = memo(function EmojiPanel({palette, onEmoji, onDelete}: EmojiProps) {
  return (
    <View style={[styles.panel, {backgroundColor: palette.bgColor}]}>
      <ScrollView style={styles.emojiArea} contentContainerStyle={styles.emojiGrid}>
        {EMOJI.map((emoji) => (
          <Touchable key={emoji} style={styles.emojiCell} onPress={() => onEmoji(emoji)}>
            <Text style={styles.emoji}>{emoji}</Text>
          </Touchable>
        ))}
      </ScrollView>
      <Touchable
        aria-label={t('page.Common_Delete')}
        activeOpacity={0.7}
        style={[styles.delete, {backgroundColor: palette.bgColor_01}]}
        onPress={onDelete}
      >
        <SvgIcon name={ICONS.vq_keyboard_del} size={24} color={palette.txtDarkColor} />
      </Touchable>
    </View>
  );
});

type MenuProps = {palette: Palette; entries: MenuEntry[]; onChoose: (entry: MenuEntry) => void};

export function MorePanel({palette, entries, onChoose}: MenuProps) {
  return (
    <View style={[styles.panel, styles.menu, {backgroundColor: palette.bgColor}]}>
      {entries.map((entry) => {
        const {title, icon} = MENU[entry];
        return (
          <DebouncedTouchable key={entry} activeOpacity={0.6} style={styles.entry} onPress={() => onChoose(entry)}>
            <View style={[styles.tile, {backgroundColor: palette.bgColor_01}]}>
              <SvgIcon name={icon} size={30} color={palette.themeColor} />
            </View>
            <Text numberOfLines={2} style={[styles.title, {color: palette.txtGrayColor}]}>
              {t(title)}
            </Text>
          </DebouncedTouchable>
        );
      })}
    </View>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  // A small phone keeps some of its messages in sight.
  panel: {height: Math.min(316, DeviceInfo.deviceHeight * 0.4)},
  emojiArea: {flex: 1},
  emojiGrid: {flexDirection: 'row', flexWrap: 'wrap', padding: 6},
  emojiCell: {...centred, width: '12.5%', height: 44},
  emoji: {fontSize: 26, color: StyleConstants.darkColor},
  delete: {
    ...centred,
    alignSelf: 'flex-end',
    width: 56,
    height: 40,
    marginVertical: 5,
    marginRight: 12,
    borderRadius: 10,
  },
  menu: {flexDirection: 'row', alignItems: 'flex-start', paddingHorizontal: 8, paddingTop: 20},
  entry: {width: '25%', alignItems: 'center', gap: 6},
  tile: {...centred, width: 58, height: 58, borderRadius: 16},
  title: {textAlign: 'center', fontSize: StyleConstants.textMin},
});
