import {LinearGradient} from 'expo-linear-gradient';
import type {ReactNode} from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {NavBar, useUnderNotch} from '@/components/navBar/NavBar';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Tag} from '../listParts';
import {PACKET_COLOURS} from '../packetColours';
import {Pictured} from '../skin/skinParts';

const REDS = ['#FF4D5F', '#FE3F5E', '#FE3F5E'] as const;

type RedHeadProps = {
  theme: ThemeKey;
  title?: string;
  /** The title of the bar's button. */
  action: string;
  onAction: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The red top of the pages about packets in chats. */
export function RedHead({theme, title, action, onAction, style, children}: RedHeadProps) {
  const right = (
    <Text numberOfLines={2} style={styles.action}>
      {action}
    </Text>
  );
  return (
    <LinearGradient colors={REDS} style={[useUnderNotch(), style]}>
      <NavBar
        theme={theme}
        transparent
        title={title}
        right={right}
        rightAction={onAction}
        rightStyle={!title && styles.roomy}
      />
      {children}
    </LinearGradient>
  );
}

/** The top of the forms that send a packet. */
export function PicturedHead({theme}: {theme: ThemeKey}) {
  return (
    <Pictured source={RedPacketUtil.getIcon('red_packet_title_bg', false)} style={[useUnderNotch(), styles.pictured]}>
      <NavBar theme={theme} transparent title={t('page.RedBag_Send')} />
    </Pictured>
  );
}

export function LuckyBadge() {
  return <Tag text={t('page.RedBag_Pin')} color={StyleConstants.whiteColor} ground={PACKET_COLOURS.amber} />;
}

const styles = StyleSheet.create({
  action: {paddingRight: 15, fontSize: StyleConstants.textSmall, color: StyleConstants.whiteColor, textAlign: 'right'},
  pictured: {height: (DeviceInfo.deviceWidth * 7) / 15},
  roomy: {flex: 4},
});
