import {useEffect, useState} from 'react';
import {PACK_FOLDERS, type PackName} from '@/core/look/packImages';
import {AssetManager} from '@/core/updates/assetPacks';

function packRecord(folder: string) {
  const [name = ''] = folder.split('/');
  return {ResourceType: name, HashValue: 'gallery', Url: `${location.origin}/packs/${name}.zip`};
}

/** Installs the simulator's packs, as the app's start-up would, and draws the page again with their pictures. */
export function usePacks(...names: PackName[]) {
  const [packs] = useState(() => names.map((name) => packRecord(PACK_FOLDERS[name])));
  const [isInstalled, setInstalled] = useState(false);
  useEffect(() => {
    void AssetManager.getAssets(packs)
      .then(() => AssetManager.unzipAssets(packs))
      .then(setInstalled);
  }, [packs]);
  return isInstalled;
}
