import {Asset} from 'expo-asset';
import {useState} from 'react';
import {ImageViewer} from '@/components/images/ImageViewer';
import {SettingRow} from '@/components/rows/SettingRow';
import {IMAGES} from '@/core/look/images';
import {files} from '@/platform/storage/files';
import {Sheet, type PageProps} from '../Specimen';

const FILE = 'gallery/picture.png';

export function ImageViewerPage({theme}: PageProps) {
  const [shown, setShown] = useState<{imageData: string; isCode?: boolean}>();
  const address = new URL(Asset.fromModule(IMAGES.vq_upload_fail).uri, location.href).href;
  const openers = {
    'Web address': () => setShown({imageData: address}),
    File: () => void files.download(address, FILE).then(() => setShown({imageData: FILE})),
    'Missing picture': () => setShown({imageData: `${location.origin}/missing.png`}),
    Code: () => setShown({imageData: address, isCode: true}),
  };
  return (
    <Sheet>
      {Object.entries(openers).map(([title, open]) => (
        <SettingRow key={title} theme={theme} title={title} callback={open} />
      ))}
      <ImageViewer modalVisible={Boolean(shown)} {...shown} close={() => setShown(undefined)} />
    </Sheet>
  );
}
