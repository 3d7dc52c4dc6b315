import {permissions} from '@/platform/device/permissions';

/** Asks for the storage permission on the old Android versions that have one. `remind` shows the alert. */
export async function handleCheckAuth(remind: (confirmAction: () => void) => void) {
  const leadToSettings = () => remind(() => void permissions.openSettings());
  const request = async () => {
    if ((await permissions.request('storage')) !== 'authorized') leadToSettings();
  };

  const status = await permissions.check('storage');
  if (status === 'undetermined') remind(() => void request());
  if (status === 'denied') leadToSettings();
}
