import {use} from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {EmptyView} from '@/components/rows/EmptyView';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import {EndRoomContext} from '@/core/navigation/EndRoomContext';
import {t} from '@/i18n';

type EmptyListProps = {theme: ThemeKey; tipsNone?: string; style?: StyleProp<ViewStyle>};

/** Takes the place of a paged list that the server says is empty. */
export function EmptyList({theme, tipsNone = t('page.List_NO_DATA'), style}: EmptyListProps) {
  return (
    <EmptyView
      theme={theme}
      icon={IMAGES.vq_empty}
      content={tipsNone}
      style={[styles.page, !use(EndRoomContext) && styles.raised, style]}
      contentStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: 'transparent'},
  // Unless the page leaves room at its end anyway.
  raised: {paddingBottom: 80},
  text: {lineHeight: 24},
});
