import {Image} from 'expo-image';
import {useState, type ComponentType} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {Bubble} from '@/core/chat/bubbleFactory';
import type {UserKind} from '@/core/chat/chatMessage';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {FOR_POINTERS_ONLY, Touchable} from '@/core/look/Touchable';
import {ownText, t} from '@/i18n';
import {ROOM_ICONS} from '../roomIcons';
import {useIsPlaying} from './voicePlayback';

type BodyProps = {bubble: Bubble; palette: Palette; onPress: () => void};

const WIDEST = Math.round(DeviceInfo.deviceWidth * 0.6);
/** Every picture is this high, so that the list does not jump when one has loaded. */
const PICTURE_HEIGHT = 150;
const NARROWEST_PICTURE = 80;
/** A phone scales a picture to its bubble. The rounding must not change the bubble, or it would scale without end. */
const ROUNDING = 0.02;
const WAVE = [6, 12, 18, 10, 15, 8, 20, 13, 7, 16, 11, 19, 9, 14, 6, 17, 12, 8, 15, 10, 18, 7];
const SHORTEST_WAVE = 6;
const PACKET_COLOURS = {fresh: '#E8593F', done: '#E58F80'};

function speechLook({isOutgoing}: Bubble, palette: Palette) {
  return isOutgoing
    ? {box: [styles.speech, styles.own, {backgroundColor: palette.themeColor}], color: palette.btnColor}
    : {box: [styles.speech, styles.other, {backgroundColor: palette.bgColor_01}], color: palette.txtDarkColor};
}

function TextBody({bubble, palette, onPress}: BodyProps) {
  const {box, color} = speechLook(bubble, palette);
  return (
    <Touchable {...FOR_POINTERS_ONLY} activeOpacity={1} style={box} onPress={onPress}>
      <Text selectable style={[styles.words, {color}]}>
        {bubble.text}
      </Text>
    </Touchable>
  );
}

function PictureBody({bubble, palette, onPress}: BodyProps) {
  const [ratio, setRatio] = useState(1);
  const measure = (next: number) => setRatio((shown) => (Math.abs(next - shown) < ROUNDING ? shown : next));
  const width = Math.min(Math.max(PICTURE_HEIGHT * ratio, NARROWEST_PICTURE), WIDEST);
  return (
    <DebouncedTouchable
      aria-label={ownText('picture')}
      activeOpacity={0.8}
      style={[styles.picture, {width, backgroundColor: palette.bgColor_03}]}
      onPress={onPress}
    >
      <Image
        aria-hidden
        source={bubble.mediaPath ? {uri: bubble.mediaPath} : IMAGES.vq_image_default}
        cachePolicy="memory"
        // An iPhone would decode each picture whole first, and run out of memory in a chat full of large ones.
        enforceEarlyResizing
        style={styles.fill}
        onLoad={({source}) => measure(source.width / source.height || 1)}
      />
    </DebouncedTouchable>
  );
}

function VoiceBody({bubble, palette, onPress}: BodyProps) {
  const isPlaying = useIsPlaying(bubble.msgId);
  const {box, color} = speechLook(bubble, palette);
  const seconds = Math.max(bubble.duration ?? 0, 1);
  return (
    <DebouncedTouchable
      aria-label={`${t('page.Msg_Voice')} ${seconds}″`}
      aria-busy={isPlaying}
      activeOpacity={0.8}
      style={[box, styles.voice]}
      onPress={onPress}
    >
      <SvgIcon name={isPlaying ? ROOM_ICONS.stop : ROOM_ICONS.play} size={18} color={color} />
      <View style={styles.wave}>
        {WAVE.slice(0, SHORTEST_WAVE + Math.floor(seconds / 2)).map((height, index) => (
          <View key={index} style={[styles.bar, {height, backgroundColor: color, opacity: isPlaying ? 1 : 0.6}]} />
        ))}
      </View>
      <Text style={[styles.seconds, {color}]}>{seconds}″</Text>
    </DebouncedTouchable>
  );
}

function PacketBody({bubble: {extras, isOutgoing}, palette, onPress}: BodyProps) {
  const {content, status, subInfo} = extras ?? {};
  return (
    <DebouncedTouchable
      activeOpacity={0.8}
      style={[styles.packet, isOutgoing ? styles.own : styles.other, {backgroundColor: palette.bgColor_01}]}
      onPress={onPress}
    >
      <View style={[styles.packetFace, {backgroundColor: status ? PACKET_COLOURS.done : PACKET_COLOURS.fresh}]}>
        <View style={styles.packetMark}>
          <SvgIcon name={ICONS.vq_redbag} size={28} color={PACKET_COLOURS.fresh} />
        </View>
        <View style={styles.fill}>
          <Text numberOfLines={status ? 1 : 2} style={styles.greeting}>
            {content}
          </Text>
          {!!status && (
            <Text numberOfLines={1} style={styles.packetStatus}>
              {status}
            </Text>
          )}
        </View>
      </View>
      <Text style={[styles.packetKind, {color: palette.txtGrayColor}]}>{subInfo}</Text>
    </DebouncedTouchable>
  );
}

type Body = ComponentType<BodyProps>;

/** What stands beside the avatar, by the message's kind. */
export const BUBBLE_BODIES: Record<UserKind, Body> & Partial<Record<string, Body>> = {
  text: TextBody,
  image: PictureBody,
  voice: VoiceBody,
  redenvelope: PacketBody,
};

const RADIUS = 16;

const styles = StyleSheet.create({
  fill: {flex: 1},
  own: {borderTopRightRadius: 4},
  other: {borderTopLeftRadius: 4},
  speech: {
    flexShrink: 1,
    maxWidth: WIDEST,
    minHeight: 42,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: RADIUS,
  },
  words: {fontSize: StyleConstants.textBig1},
  picture: {flexShrink: 1, height: PICTURE_HEIGHT, borderRadius: 12, overflow: 'hidden'},
  voice: {flexDirection: 'row', alignItems: 'center', gap: 8},
  wave: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 2, overflow: 'hidden'},
  bar: {width: 3, borderRadius: 1.5},
  seconds: {fontSize: StyleConstants.textSmall},
  packet: {flexShrink: 1, width: Math.min(WIDEST, 260), borderRadius: 12, overflow: 'hidden'},
  packetFace: {height: 68, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12},
  packetMark: {padding: 6, borderRadius: 20, backgroundColor: '#FFF3D6'},
  greeting: {fontSize: StyleConstants.textBig, color: StyleConstants.whiteColor},
  packetStatus: {fontSize: StyleConstants.textSmaller, color: StyleConstants.whiteColor},
  packetKind: {paddingHorizontal: 12, paddingVertical: 4, fontSize: StyleConstants.textMin},
});
