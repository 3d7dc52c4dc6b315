import {PhoneText} from './PhoneText';

test('what was written behind a message that has gone outlasts a correction of both', () => {
  const field = new PhoneText();
  field.edit('teh', 1, '');
  field.send();
  const steps = ['tehab', 'the ab', 'the abc', 'the ab', 'th', 'tho'];
  let draft = '';
  const drafts = steps.map((typed, step) => (draft = field.edit(typed, 2 + step, draft)));
  expect(drafts).toEqual(['ab', 'ab', 'abc', 'ab', 'ab', 'abo']);
});
