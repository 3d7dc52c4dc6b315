import {StyleSheet, View} from 'react-native';
import {BarTabs} from '@/components/navBar/BarTabs';
import {NavBar} from '@/components/navBar/NavBar';
import {ICONS} from '@/core/look/icons';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';

type IssueBarProps = {
  theme: ThemeKey;
  isClaiming: boolean;
  onTab: (isClaiming: boolean) => void;
  onHistory: () => void;
};

/** Red over the form, and without a colour of its own over the claim tab's picture. */
export function IssueBar({theme, isClaiming, onTab, onHistory}: IssueBarProps) {
  const color = isClaiming ? PACKET_COLOURS.dark : StyleConstants.whiteColor;
  const titles = [t('page.AngPao_Send'), t('page.AngPao_Receive')];
  return (
    <NavBar
      theme={theme}
      transparent={isClaiming || PACKET_COLOURS.red}
      backColor={color}
      content={
        <BarTabs titles={titles} selected={Number(isClaiming)} color={color} onSelect={(tab) => onTab(tab === 1)} />
      }
      right={
        !isClaiming && (
          <View style={styles.history}>
            <SvgIcon name={ICONS.vq_redbag_history} size={24} color={color} />
          </View>
        )
      }
      rightLabel={t('page.Common_History')}
      rightAction={onHistory}
    />
  );
}

const styles = StyleSheet.create({
  history: {
    width: 36,
    height: 36,
    marginHorizontal: 12,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#cd4027',
  },
});
