import {parseDate} from '@/core/basics/dateUtil';
import type {Sqlite} from '@/platform/storage/sqlite.types';

/** Earlier versions wrote the times of a chat without their zone, as "2024/05/06 07:08:09". They meant the phone's. */
export function nameChatZones(sqlite: Sqlite) {
  const rows = sqlite.prepare(`SELECT id, timeStamp, enteredAt FROM ChatList WHERE timeStamp LIKE '____/%'`).rows();
  if (!rows.length) return;
  const update = sqlite.prepare('UPDATE ChatList SET timeStamp = ?, enteredAt = ? WHERE id = ?');
  const withZone = (text: unknown) => {
    const time = parseDate(String(text));
    return Number.isNaN(time.getTime()) ? '' : time.toISOString();
  };
  sqlite.transaction(() => {
    for (const [id = null, timeStamp, enteredAt] of rows) update.run([withZone(timeStamp), withZone(enteredAt), id]);
  });
}
