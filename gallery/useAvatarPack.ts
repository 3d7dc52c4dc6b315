import {useEffect, useState} from 'react';
import {AssetManager} from '../src/core/start/assetPacks';

/** Installs the built-in avatars, as the app's start-up would, and draws the page again with them. */
export function useAvatarPack() {
  const [, setInstalled] = useState(false);
  useEffect(() => {
    const packs = [{ResourceType: 'avatar', HashValue: 'gallery', Url: `${location.origin}/packs/avatar.zip`}];
    void AssetManager.getAssets(packs)
      .then(() => AssetManager.unzipAssets(packs))
      .then(setInstalled);
  }, []);
}
