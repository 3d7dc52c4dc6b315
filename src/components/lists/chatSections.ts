import {SECTION_LETTERS, sectionLetter, type Section} from '@/core/database/sectionLetter';
import {t} from '@/i18n';

/** A field of the items, or one of the two rules for groups and their members. */
type SortKey<Item> = 'chatName' | 'muc_member' | (keyof Item & string);

function nameOf(item: object, key: string | undefined): unknown {
  const field = (name: string): unknown => Reflect.get(item, name);
  if (key === 'chatName') return field('remark') || field('chatName') || t('page.Muc');
  if (key === 'muc_member') return (field('IsShowGroupNickName') && field('GroupNickName')) || field('FullName');
  return key && field(key);
}

export const ChatSections = {
  /** All 27 sections, "A" to "Z" and "#", the empty ones too. Within one, the items keep their order. */
  getSortData<Item extends object>(list: readonly Item[], key?: SortKey<Item>): Section<Item>[] {
    const sections = new Map(SECTION_LETTERS.map((letter): [string, Item[]] => [letter, []]));
    for (const item of list) {
      const name = nameOf(item, key);
      sections.get(sectionLetter(typeof name === 'string' ? name : ''))?.push(item);
    }
    return Array.from(sections, ([header, items]) => ({header, items}));
  },
};

/** The items whose name holds the text, or whose id is the text, in any letter case and in their order. */
export function searchSections<Item>(
  sections: readonly Section<Item>[] | undefined,
  text: string,
  labelOf: (item: Item) => string | null | undefined,
  idOf?: typeof labelOf,
): Item[] {
  const wanted = text.toUpperCase();
  const matches = (item: Item) =>
    labelOf(item)?.toUpperCase().includes(wanted) || idOf?.(item)?.toUpperCase() === wanted;
  return sections?.flatMap(({items}) => items.filter(matches)) ?? [];
}
