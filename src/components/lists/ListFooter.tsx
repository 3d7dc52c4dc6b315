import {StyleSheet, View} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {FOOTER, type FooterState} from './pageState';

type ListFooterProps = {
  bottom: FooterState;
  /** Shown when every page is loaded. */
  tipsMore?: string;
};

/** The band below the rows of a list that loads page by page. */
export function ListFooter({bottom, tipsMore = t('page.List_NoMore')}: ListFooterProps) {
  if (bottom === FOOTER.none) return null;
  return (
    <View aria-live="polite" style={styles.band}>
      <Text style={styles.text}>{bottom === FOOTER.loadingMore ? t('page.List_LoadMore') : tipsMore}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {minHeight: 45, justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace},
  text: {textAlign: 'center', color: StyleConstants.grayColor, fontSize: StyleConstants.textSmall},
});
