import {memo, useRef, useSyncExternalStore} from 'react';
import {ScrollView, StyleSheet, View, type ScrollViewInstance} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import type {NewMember} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {PersonAvatar} from './SelectableRow';
import type {Selection} from './Selection';

type Decide = (chosen: NewMember[]) => void;

export type SelectionBarProps = {
  theme: ThemeKey;
  selection: Selection;
  /** Shows before anybody is chosen. */
  isAlwaysShown?: boolean;
  /** People who count besides the chosen. */
  defaultLen?: number;
  /** In place of "OK" and the count. */
  rightTitle?: string;
  onConfirm: Decide;
  /** Adds a second button. */
  refusal?: {title: string; onPress: Decide};
};

const ChosenAvatar = memo(PersonAvatar);

/** The chosen people, and the button that does something with them. */
export function SelectionBar({theme, selection, defaultLen = 0, rightTitle, refusal, ...props}: SelectionBarProps) {
  const chosen = useSyncExternalStore(selection.listen, () => selection.value);
  const strip = useRef<ScrollViewInstance>(null);
  if (!chosen.length && !props.isAlwaysShown) return null;

  const palette = THEME_PALETTES[theme];
  const confirm = t('page.Common_Confirm');
  const counted = chosen.length ? `${confirm}(${defaultLen + chosen.length})` : confirm;
  const withChosen = (decide: Decide) => () => {
    if (chosen.length) decide(chosen);
  };
  return (
    <View style={[styles.bar, {backgroundColor: palette.bgColor, borderColor: palette.lineColor_01}]}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
        onContentSizeChange={() => strip.current?.scrollToEnd()}
      >
        {chosen.map((person) => (
          <ChosenAvatar key={person.UserId} person={person} />
        ))}
      </ScrollView>
      {refusal && (
        <AppButton
          theme={theme}
          title={refusal.title}
          color={palette.bgColor_01}
          style={styles.button}
          titleStyle={[styles.title, {color: palette.themeColor}]}
          onPress={withChosen(refusal.onPress)}
        />
      )}
      <AppButton
        theme={theme}
        type={rightTitle || chosen.length ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        title={rightTitle ?? counted}
        style={styles.button}
        titleStyle={styles.title}
        onPress={withChosen(props.onConfirm)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {height: 55, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 10, borderTopWidth: 1},
  strip: {alignItems: 'center', gap: 5},
  button: {minWidth: 80, height: 35, paddingHorizontal: 6},
  title: {fontSize: StyleConstants.textSmall},
});
