import {ChatSections} from './chatSections';

const lettersOf = (sections: {header: string; items: unknown[]}[]) =>
  sections.flatMap(({header, items}) => items.map(() => header)).join('');

test.each([
  ['chatName', {remark: 'work', chatName: 'Family'}, 'W'],
  ['chatName', {remark: '', chatName: '家人'}, 'J'],
  ['chatName', {remark: null, chatName: ''}, 'G'],
  ['muc_member', {IsShowGroupNickName: true, GroupNickName: 'Boss', FullName: 'Siti'}, 'B'],
  ['muc_member', {IsShowGroupNickName: false, GroupNickName: 'Boss', FullName: 'Siti'}, 'S'],
  ['muc_member', {IsShowGroupNickName: true, GroupNickName: '', FullName: 'Siti'}, 'S'],
  ['Comment', {Comment: 'dewi'}, 'D'],
  ['Comment', {Comment: null}, '#'],
  [undefined, {Comment: 'dewi'}, '#'],
])('by %s, %j goes under %s', (key, item: Record<string, unknown>, letter) => {
  expect(lettersOf(ChatSections.getSortData([item], key))).toBe(letter);
});

test('all 27 sections come back, and items keep their order', () => {
  const people = [{name: 'Az'}, {name: '8'}, {name: 'aa'}];
  const sections = ChatSections.getSortData(people, 'name');
  expect(sections.map(({header}) => header).join('')).toBe('ABCDEFGHIJKLMNOPQRSTUVWXYZ#');
  expect(sections[0]?.items).toEqual([{name: 'Az'}, {name: 'aa'}]);
});
