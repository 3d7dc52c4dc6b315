import {getStringAsync, setStringAsync} from 'expo-clipboard';

/** Neither step rejects: a browser may refuse either of them. */
export const clipboard = {
  /** Whether the text was taken. */
  write: (text: string): Promise<boolean> => setStringAsync(text).catch(() => false),
  /** The empty text when there is none, or when it may not be read. */
  read: (): Promise<string> => getStringAsync().catch(() => ''),
};
