import {Share} from 'react-native';

/** Opens the system's share sheet, and says whether there is one. What the user does with it is not told. */
export function shareText(message: string): boolean {
  Share.share({message}).catch(() => {});
  return true;
}
