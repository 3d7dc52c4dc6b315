import type {ReactNode} from 'react';
import {Image, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {isFinished} from '@/components/codes/angPaoStatus';
import {inFull} from '@/components/money/moneyFormat';
import {useLocale} from '@/core/language/useLocale';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {shownLanguage} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {hasLocalisedCover, ownerLine, type AngPaoInfo} from './angPaoInfo';
import {AutoShrinkText} from './AutoShrinkText';
import {IssuerMark} from './IssuerMark';
import {RedPacketUtil} from './redPacketUtil';
import {GREETING_HEIGHT, SkinStyles} from './skinStyles';

const OPEN = 1;
const SMALLEST_AMOUNT_SCALE = 0.4;

type OpenedSkinProps = {
  theme: ThemeKey;
  angPaoInfo: AngPaoInfo;
  style?: StyleProp<ViewStyle>;
  /** Buttons that place themselves by the skin's edge. */
  children?: ReactNode;
};

/** A claimed packet: who sent it, the viewer's share and the greeting. */
export function OpenedSkin({theme, angPaoInfo, style, children}: OpenedSkinProps) {
  useLocale();
  const {Currency, ReceiveAmount, BlessingWords} = angPaoInfo;
  const isLocalised = hasLocalisedCover(angPaoInfo);
  const skin = isLocalised
    ? RedPacketUtil.getRedPacketSkin(OPEN, '01', shownLanguage())
    : RedPacketUtil.getRedPacketSkin(OPEN);
  const amount = inFull(ReceiveAmount, Currency);
  const fitting = useShrinkToFit(amount, SMALLEST_AMOUNT_SCALE);

  return (
    <View style={[isLocalised ? SkinStyles.open_01 : SkinStyles.open, style]}>
      <Image aria-hidden testID="skin" source={skin} resizeMode="stretch" style={styles.picture} />
      <View style={[SkinStyles.open_head, styles.onCard]}>
        <IssuerMark angPaoInfo={angPaoInfo} />
        <Text numberOfLines={1} style={[styles.owner, {color: THEME_PALETTES[theme].txtDarkColor}]}>
          {ownerLine(angPaoInfo)}
        </Text>
      </View>
      <View style={[SkinStyles.open_content, styles.onCard]}>
        {!isFinished(angPaoInfo) && <Text style={[SkinStyles.currency, styles.currency]}>{Currency}</Text>}
        <Text {...fitting} style={[SkinStyles.amount, styles.amount]}>
          {amount}
        </Text>
      </View>
      {isLocalised ? (
        <View style={SkinStyles.open_bottom_01}>
          <Text numberOfLines={1} style={SkinStyles.greeting}>
            {BlessingWords}
          </Text>
        </View>
      ) : (
        <View style={SkinStyles.open_bottom}>
          <AutoShrinkText fontSizeMax={24} autoHeight={GREETING_HEIGHT} style={SkinStyles.greeting}>
            {BlessingWords}
          </AutoShrinkText>
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
  onCard: {paddingHorizontal: 12},
  owner: {marginTop: 8, fontSize: StyleConstants.textNormal},
  currency: {marginTop: 12, marginRight: 5},
  amount: {flexShrink: 1},
});
