import {contacts} from '../../src/core/database/contacts';
import {openLocalDb} from '../../src/core/database/openLocalDb';
import {AssetManager} from '../../src/core/updates/assetPacks';
import {files} from '../../src/platform/storage/files';
import {openIndexedStore} from '../../src/platform/browser/indexedStore';

/** The browser's storage without the app around it, for `storage.e2e.ts`. */
const parts = {AssetManager, contacts, files, openIndexedStore, openLocalDb};

declare global {
  interface Window {
    storage: typeof parts;
  }
}

window.storage = parts;
