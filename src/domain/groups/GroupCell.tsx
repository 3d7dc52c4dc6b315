import type {ImageSourcePropType} from 'react-native';
import {ContactCell} from '@/components/people/ContactCell';
import {GROUP_ROLES, type ChatRow} from '@/core/chat/chatRow';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import {groupLabel} from './groupRows';

type GroupCellProps = {theme: ThemeKey; row: ChatRow; hasLine?: boolean; onPress: () => void};

const ROLE_MARKS: Partial<Record<number, ImageSourcePropType>> = {
  [GROUP_ROLES.owner]: IMAGES.vq_muc_admin,
  [GROUP_ROLES.manager]: IMAGES.vq_muc_manager,
};

/** One group of a list, with the mark of the user's role in it. */
export function GroupCell({theme, row, hasLine, onPress}: GroupCellProps) {
  return (
    <ContactCell
      disabled
      theme={theme}
      title={groupLabel(row)}
      groupAvatar={row.avatars || '0'}
      icon={ROLE_MARKS[row.role]}
      hasLine={hasLine}
      tapCallback={onPress}
    />
  );
}
