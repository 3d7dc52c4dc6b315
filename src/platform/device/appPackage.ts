import {File} from 'expo-file-system';
import {startActivityAsync} from 'expo-intent-launcher';
import {files} from '../storage/files';
import {isInFront, onAppStateChange} from './appState';

const GRANT_READ_URI_PERMISSION = 1;

/** Hands a downloaded Android package to the system's installer. Ends when the user comes back from there. */
export async function openAppPackage(path: string) {
  // Android opens nothing for an app that is away, and doesn't say so.
  if (!isInFront()) await new Promise<void>((back) => onAppStateChange(() => back()));
  await startActivityAsync('android.intent.action.VIEW', {
    data: new File(files.url(path)).contentUri,
    type: 'application/vnd.android.package-archive',
    flags: GRANT_READ_URI_PERMISSION,
  });
}
