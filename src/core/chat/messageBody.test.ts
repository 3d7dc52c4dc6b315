import {DataCipher} from '@/core/basics/dataCipher';
import {textMessage} from './chatFixtures';
import {readMessageBody} from './messageBody';

test('a body is read plain or encrypted', async () => {
  const plain = JSON.stringify(textMessage());
  expect(await readMessageBody(plain)).toEqual(textMessage());
  expect(await readMessageBody((await DataCipher.encryptData(plain)) ?? '')).toEqual(textMessage());
});

test.each(['', 'Hello', 'null', '[]', '{"msgType":"text"}'])('%j is no message', async (body) => {
  expect(await readMessageBody(body)).toBeUndefined();
});
