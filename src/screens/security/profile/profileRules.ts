import {failureCode, type Failure} from '@/core/network/callApi';
import {resultText} from '@/i18n';

const RENAMED_TOO_OFTEN = 'E186';
/** `Data` holds the refused characters. */
const NAME_REFUSED = 'E270';

/** The title of the alert for a refused profile. Every other failure gets its toast. */
export function refusalTitle(failure: Failure): string | undefined {
  const code = failureCode(failure);
  if (typeof failure === 'string' || ![RENAMED_TOO_OFTEN, NAME_REFUSED].includes(code)) return undefined;
  return resultText(code, failure.Data);
}

export const NICKNAME_LENGTH_MAX = 20;
const NICKNAME = new RegExp(`^[A-Za-z0-9\\u4e00-\\u9fa5]{1,${NICKNAME_LENGTH_MAX}}$`);
const BRAND_WORDS = /HVP|HVX|HVM|HVC|HALVEX/i;

export const isFitNickname = (name: string) => NICKNAME.test(name) && !BRAND_WORDS.test(name);

export const AVATAR_SIZE = 80;
const AVATAR_COUNT = 41;
const AVATAR_GAP = 10;

/** The avatars' ids, and 0 for each empty cell that completes the last row. */
export function avatarGrid(width: number) {
  const usable = width - 2 * AVATAR_GAP;
  const fitting = Math.floor(usable / AVATAR_SIZE);
  const columns = usable - AVATAR_SIZE * fitting < AVATAR_GAP * (fitting - 1) ? fitting - 1 : fitting;
  return Array.from({length: Math.ceil(AVATAR_COUNT / columns)}, (_, row) =>
    Array.from({length: columns}, (_cell, column) => row * columns + column + 1).map((id) =>
      id > AVATAR_COUNT ? 0 : id,
    ),
  );
}
