import {memo} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {DateUtil} from '@/core/basics/dateUtil';
import type {Bubble} from '@/core/chat/bubbleFactory';
import {ChatTypes} from '@/core/chat/chatMessage';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type Palette, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {FOR_POINTERS_ONLY} from '@/core/look/Touchable';
import {ownText, t} from '@/i18n';
import {BUBBLE_BODIES} from './bubbleBodies';

export type BubbleTaps = Record<'message' | 'avatar' | 'status' | 'event', (bubble: Bubble) => void>;

type RowProps = {bubble: Bubble; theme: ThemeKey; taps: BubbleTaps};
type PartProps = Omit<RowProps, 'theme'> & {palette: Palette};

const LINKS: unknown[] = [ChatTypes.system.red_envelope, ChatTypes.system.invite_confirm];

export const MessageRow = memo(function MessageRow({theme, ...row}: RowProps) {
  const {timeString, msgType} = row.bubble;
  const palette = THEME_PALETTES[theme];
  const Line = msgType === ChatTypes.message.event ? EventLine : Speech;
  return (
    <View style={styles.row}>
      {!!timeString && <Text style={[styles.separator, {color: palette.txtGrayColor}]}>{timeString}</Text>}
      <Line {...row} palette={palette} />
    </View>
  );
});

function EventLine({bubble, palette, taps}: PartProps) {
  const isLink = LINKS.includes(bubble.extras?.type);
  return (
    <DebouncedTouchable
      {...(!isLink && FOR_POINTERS_ONLY)}
      activeOpacity={isLink ? 0.6 : 1}
      style={styles.event}
      onPress={() => taps.event(bubble)}
    >
      <Text
        style={[styles.eventText, {color: isLink ? palette.txtDarkColor : palette.txtGrayColor}, isLink && styles.link]}
      >
        {bubble.extras?.content}
      </Text>
    </DebouncedTouchable>
  );
}

function Speech({bubble, palette, taps}: PartProps) {
  const {msgId, msgType, isOutgoing, fromUser} = bubble;
  const Body = BUBBLE_BODIES[msgType];
  const direction = isOutgoing ? styles.fromRight : styles.fromLeft;
  return (
    <View testID={isOutgoing ? 'own-message' : 'message'} style={[styles.speech, direction]}>
      <DebouncedTouchable
        aria-label={fromUser.displayName || ownText('avatar')}
        activeOpacity={0.7}
        onPress={() => taps.avatar(bubble)}
      >
        <ImageWithPlaceholder source={{uri: fromUser.avatarPath}} resizeMode="cover" style={styles.avatar} />
      </DebouncedTouchable>
      <View style={[styles.content, direction]}>
        {Body && <Body key={msgId} bubble={bubble} palette={palette} onPress={() => taps.message(bubble)} />}
        <StatusMark bubble={bubble} palette={palette} taps={taps} />
      </View>
    </View>
  );
}

/** The time of a message, once nothing else is to be said of it. */
function StatusMark({bubble, palette, taps}: PartProps) {
  if (bubble.status === 'send_going') {
    const label = bubble.isOutgoing ? ownText('sending') : t('page.List_Loading');
    return <ActivityIndicator aria-label={label} size="small" color={palette.txtGrayColor} style={styles.mark} />;
  }
  if (bubble.status === 'send_failed') {
    return (
      <DebouncedTouchable
        aria-label={t('page.Common_Retry')}
        hitSlop={10}
        style={styles.mark}
        onPress={() => taps.status(bubble)}
      >
        <SvgIcon name={ICONS.vq_status_warning} size={24} />
      </DebouncedTouchable>
    );
  }
  const time = DateUtil.dateFormat(bubble.timeStamp, 'hh:mm');
  return <Text style={[styles.mark, styles.time, {color: palette.txtGrayColor}]}>{time}</Text>;
}

const styles = StyleSheet.create({
  row: {paddingHorizontal: 10, paddingVertical: 6},
  separator: {marginTop: 4, marginBottom: 12, textAlign: 'center', fontSize: StyleConstants.textMin},
  event: {
    alignSelf: 'center',
    maxWidth: '86%',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.04)',
  },
  eventText: {textAlign: 'center', fontSize: StyleConstants.textSmaller},
  // Not every brand's colour can be read on this grey.
  link: {textDecorationLine: 'underline'},
  fromLeft: {flexDirection: 'row'},
  fromRight: {flexDirection: 'row-reverse'},
  speech: {alignItems: 'flex-start', gap: 8},
  avatar: {width: 50, height: 50, borderRadius: 25},
  content: {flex: 1, alignItems: 'flex-end', gap: 4, marginTop: 4},
  // As wide for each of the three, so that a text does not wrap anew when it has been sent.
  mark: {minWidth: 32, flexShrink: 0, alignItems: 'center'},
  time: {textAlign: 'center', fontSize: 11},
});
