import {contacts, type Friend} from '../../src/core/database/contacts';
import {measure, openDb} from './measure';

const NAMES = ['Aisyah', 'budi', '陈伟', 'Dewi', 'สมชาย', 'Nguyễn', '李娜', 'Siti', '88 club', 'Zul'];

const friends = Array.from({length: 5000}, (_, i): Friend => {
  const Name = `${NAMES[i % NAMES.length]} ${i}`;
  return {FriendUserId: `f${i}`, AvatarId: i % 30, Name, FullName: Name, AccessCode: 'KESTOV', Currency: 'MYR'};
});

async function main() {
  await openDb();
  measure('Storing 5,000 contacts', () => contacts.initContacts('user', {List: friends, MaxId: 1}));
  const sections = measure('Reading 5,000 contacts', () => contacts.getContacts('user').get());
  if (sections.flatMap(({items}) => items).length !== friends.length) throw new Error('Contacts were lost');
}

void main();
