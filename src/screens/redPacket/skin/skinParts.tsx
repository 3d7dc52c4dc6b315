import type {ReactNode} from 'react';
import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {ownerLine, type AngPaoInfo} from '@/components/redPacket/angPaoInfo';
import {AutoShrinkText} from '@/components/redPacket/AutoShrinkText';
import {IssuerMark} from '@/components/redPacket/IssuerMark';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SkinStyles} from '@/components/redPacket/skinStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {PACKET_COLOURS} from '../packetColours';

type Styled = {style?: StyleProp<ViewStyle>};

/** The signed-in user as the issuer of a packet. */
export const selectIssuer = ({user: {NickName, AvatarId, AvatarImg}}: RootState) => ({NickName, AvatarId, AvatarImg});
export type Issuer = ReturnType<typeof selectIssuer>;

type PicturedProps = Styled & {source: ImageSourcePropType | undefined; children?: ReactNode};

/** A box with a picture stretched behind what it holds. */
export function Pictured({source, style, children}: PicturedProps) {
  return (
    <View style={style}>
      <View style={StyleSheet.absoluteFill}>
        <Image aria-hidden source={source} resizeMode="stretch" style={styles.picture} />
      </View>
      {children}
    </View>
  );
}

export function ClosedSkin({style = SkinStyles.skin, children}: Styled & {children: ReactNode}) {
  return (
    <Pictured source={RedPacketUtil.getRedPacketSkin()} style={style}>
      {children}
    </Pictured>
  );
}

type GreetingProps = {text: string | null | undefined; height: number; fontSize?: number};

/** Keeps a long greeting off the skin's edge and its seal. */
const HEAD_MARGIN = 9;

/** The head of a closed skin. */
export function Greeting({text, height, fontSize = 20}: GreetingProps) {
  return (
    <View style={[styles.head, {height}]}>
      <AutoShrinkText fontSizeMax={fontSize} autoHeight={height - 2 * HEAD_MARGIN} style={SkinStyles.greeting}>
        {text}
      </AutoShrinkText>
    </View>
  );
}

/** The seal of a closed skin. It is only a picture. */
export function OpenBadge({style = SkinStyles.skin_open, fontSize = 30}: Styled & {fontSize?: number}) {
  const title = t('page.RedBag_Open');
  return (
    <Pictured source={RedPacketUtil.getRedPacketIcon('redbag_skin_btn_open')} style={style}>
      <Text {...useShrinkToFit(title, 0.5)} style={[styles.open, {fontSize}]}>
        {title}
      </Text>
    </Pictured>
  );
}

type OwnerProps = Styled & {packet: AngPaoInfo; size?: number; isRow?: boolean; color?: string};

/** Whose packet it is: the issuer's mark above the name, or before it. */
export function Owner({packet, size = 42, isRow, color = StyleConstants.whiteColor, style}: OwnerProps) {
  return (
    <View style={[styles.owner, isRow && styles.row, style]}>
      <View style={styles.ring}>
        <IssuerMark angPaoInfo={packet} size={size - 2} />
      </View>
      <Text numberOfLines={isRow ? 2 : 1} style={[styles.ownerLine, {color}]}>
        {ownerLine(packet)}
      </Text>
    </View>
  );
}

type RoundButtonProps = Styled & {icon: string; title: string; onPress: () => void};

/** A dark round button with its caption, for under a skin. */
export function RoundButton({icon, title, onPress, style}: RoundButtonProps) {
  return (
    <DebouncedTouchable style={[styles.button, style]} onPress={() => onPress()}>
      <View style={SkinStyles.code_scan_circle}>
        <SvgIcon name={icon} size={28} color={StyleConstants.whiteColor} />
      </View>
      <Text style={styles.caption}>{title}</Text>
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  picture: {width: '100%', height: '100%'},
  head: {alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 12},
  open: {maxWidth: '72%', color: PACKET_COLOURS.brown, textAlign: 'center'},
  owner: {alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 12},
  row: {flexDirection: 'row'},
  ring: {borderWidth: 1, borderRadius: 999, borderColor: StyleConstants.whiteColor, overflow: 'hidden'},
  ownerLine: {flexShrink: 1, maxWidth: '100%', fontSize: StyleConstants.textNormal},
  button: {alignItems: 'center', gap: 6},
  caption: {fontSize: StyleConstants.textSmaller, color: PACKET_COLOURS.dark, textAlign: 'center'},
});
