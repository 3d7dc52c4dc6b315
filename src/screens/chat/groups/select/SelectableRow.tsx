import {useSyncExternalStore, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {DebouncedTouchable, type DebouncedTouchableProps} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {NewMember} from '@/domain/groups/groupRecords';
import type {Selection} from './Selection';

/** `fixed` shows as chosen and cannot be changed; `none` is only listed. */
export type Mark = 'free' | 'fixed' | 'none';

type PersonRowProps = {theme: ThemeKey; person: NewMember; hasLine?: boolean; onPress?: () => void};
type SelectableRowProps = PersonRowProps & {selection: Selection; mark: Mark};

export function PersonAvatar({person}: {person: NewMember}) {
  return <BadgedAvatar avatarId={person.Avatar} size={40} />;
}

export function PersonRow({
  theme,
  person,
  hasLine = true,
  onPress,
  children,
  ...touchable
}: PersonRowProps & Pick<DebouncedTouchableProps, 'role' | 'aria-checked' | 'disabled'> & {children?: ReactNode}) {
  const palette = THEME_PALETTES[theme];
  const content = (
    <>
      {children}
      <PersonAvatar person={person} />
      <Text numberOfLines={1} style={[styles.name, {color: palette.txtDarkColor}]}>
        {person.NickName}
      </Text>
      {hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <DebouncedTouchable {...touchable} activeOpacity={0.5} style={styles.row} onPress={() => onPress()}>
      {content}
    </DebouncedTouchable>
  );
}

export function SelectableRow({selection, mark, ...row}: SelectableRowProps) {
  const isFixed = mark === 'fixed';
  const isMarked = useSyncExternalStore(selection.listen, () => isFixed || selection.has(row.person.UserId));
  if (mark === 'none') return <PersonRow {...row} onPress={undefined} />;

  const {themeColor, btnColor, txtTipColor} = THEME_PALETTES[row.theme];
  const look = isMarked ? {backgroundColor: themeColor, borderColor: themeColor} : {borderColor: txtTipColor};
  return (
    <PersonRow {...row} role="checkbox" aria-checked={isMarked} disabled={isFixed}>
      <View style={[styles.mark, look, isFixed && styles.fixed]}>
        {isMarked && <SvgIcon name={ICONS.vq_select} size={14} color={btnColor} />}
      </View>
    </PersonRow>
  );
}

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  // The right padding keeps a name clear of the letter column.
  row: {height: 55, flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: inset, paddingRight: 35},
  mark: {width: 24, height: 24, borderRadius: 12, borderWidth: 1, alignItems: 'center', justifyContent: 'center'},
  fixed: {opacity: 0.5},
  name: {flex: 1, fontSize: StyleConstants.textBig},
  line: {position: 'absolute', left: inset, right: 0, bottom: 0, height: 1},
});
