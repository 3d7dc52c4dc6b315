import {DataCipher} from '@/core/basics/dataCipher';
import {textMessage} from './chatFixtures';
import {readMessageBody} from './messageBody';

test('a body is read plain or encrypted', async () => {
  const plain = JSON.stringify(textMessage());
  expect(await readMessageBody(plain)).toEqual(textMessage());
  expect(await readMessageBody((await DataCipher.encryptData(plain)) ?? '')).toEqual(textMessage());
});

test('a text is no longer than anybody can write', async () => {
  const long = textMessage({text: 'a'.repeat(900_000), fromUser: {userCode: 'U12'}});
  expect((await readMessageBody(JSON.stringify(long)))?.text).toHaveLength(5000);
});

test.each(['', 'Hello', 'null', '[]', '{"msgType":"text"}'])('%j is no message', async (body) => {
  expect(await readMessageBody(body)).toBeUndefined();
});
