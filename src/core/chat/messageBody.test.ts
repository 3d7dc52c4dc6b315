import {DataCipher} from '@/core/basics/dataCipher';
import {notice, senderText, textMessage} from './chatFixtures';
import {LONGEST_TEXT, readExtras, readSender} from './chatMessage';
import {readMessageBody} from './messageBody';

test('a body is read plain or encrypted', async () => {
  const plain = JSON.stringify(textMessage());
  expect(await readMessageBody(plain)).toEqual(textMessage());
  expect(await readMessageBody((await DataCipher.encryptData(plain)) ?? '')).toEqual(textMessage());
});

test('whatever another phone writes is no longer than anybody can write, but for files', async () => {
  const long = '"'.repeat(200_000);
  const mucInfo = {mucName: long, placard: long, members: long, avatars: long};
  const sent = {
    ...notice('modify_muc_name', {text: long, redUser: long, mucInfo, data: long}),
    fromUser: senderText('U12', long, long),
    extras: JSON.stringify({content: long, id: '1'}),
  };
  const message = await readMessageBody(JSON.stringify(sent));
  const {text, redUser, data, mucInfo: group, fromUser, extras} = message ?? {};
  const sender = readSender(fromUser);
  const packet = readExtras(extras);
  const texts = [
    text,
    redUser,
    ...Object.values(group ?? {}),
    sender?.displayName,
    sender?.avatarPath,
    packet?.content,
  ];
  expect(texts).toEqual(texts.map(() => '"'.repeat(LONGEST_TEXT)));
  expect([sender?.userCode, packet?.id, data]).toEqual(['U12', '1', long]);
});

test.each(['', 'Hello', 'null', '[]', '{"msgType":"text"}'])('%j is no message', async (body) => {
  expect(await readMessageBody(body)).toBeUndefined();
});
