import {useSyncExternalStore, type ReactNode} from 'react';
import {View} from 'react-native';
import {IndexedList} from '@/components/lists/IndexedList';
import {NavBar} from '@/components/navBar/NavBar';
import type {Section} from '@/core/database/sectionLetter';
import {CommonStyles} from '@/core/look/commonStyles';
import {Text} from '@/core/look/Text';
import type {NewMember} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {MucStyles} from '../mucStyles';
import {SelectableRow, type Mark} from './SelectableRow';
import {SelectionBar, type SelectionBarProps} from './SelectionBar';

export type Choice = {person: NewMember; mark: Mark};

type ChoiceBarProps = Pick<SelectionBarProps, 'theme' | 'selection'> & {
  title: string;
  /** The back arrow stays, where otherwise "Cancel" takes its place and clears the choice. */
  keepsBack?: boolean;
  /** Offers "Add" while nobody is chosen. */
  onAdd?: () => void;
};

type SelectableContactListProps = ChoiceBarProps & {
  sections: Section<Choice>[];
  /** The sections' headers are letters, and stand at the right edge too. */
  hasLetters?: boolean;
  header?: ReactNode;
  maxNumber?: number;
  /** The user has tried to choose one too many. */
  limitCb?: () => void;
  bar: Omit<SelectionBarProps, 'theme' | 'selection'>;
};

/** Every page on which people are chosen from a list: contacts, members, or those who want to join. */
export function SelectableContactList({
  sections,
  hasLetters,
  header,
  maxNumber = Infinity,
  limitCb,
  bar,
  ...top
}: SelectableContactListProps) {
  const {theme, selection} = top;
  return (
    <View style={CommonStyles.fill_container(theme)}>
      <ChoiceBar {...top} />
      <IndexedList
        stickyHeaders
        theme={theme}
        data={sections}
        letterArr={hasLetters ? sections.map((section) => section.header) : undefined}
        renderHeader={header}
        renderItem={({person, mark}, _index, _section, sectionId, rowId, rowCount) => (
          <SelectableRow
            theme={theme}
            selection={selection}
            person={person}
            mark={mark}
            hasLine={rowId < rowCount - 1 || sectionId === sections.length - 1}
            onPress={() => selection.toggle(person, maxNumber) || limitCb?.()}
          />
        )}
      />
      <SelectionBar {...bar} theme={theme} selection={selection} />
    </View>
  );
}

function ChoiceBar({theme, title, selection, keepsBack, onAdd}: ChoiceBarProps) {
  const offersCancel = useSyncExternalStore(selection.listen, () => !keepsBack && selection.value.length > 0);
  if (offersCancel) {
    const cancel = <Text style={MucStyles.muc_nav_left(theme)}>{t('page.Common_Cancel')}</Text>;
    return <NavBar theme={theme} title={title} left={cancel} leftAction={selection.clear} />;
  }
  const add = onAdd && (
    <Text numberOfLines={1} style={MucStyles.muc_nav_right(theme)}>
      {t('page.Common_Add')}
    </Text>
  );
  return <NavBar theme={theme} title={title} right={add} rightAction={onAdd} />;
}
