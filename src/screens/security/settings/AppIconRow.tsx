import {useEffect, useState} from 'react';
import {SettingRow} from '@/components/rows/SettingRow';
import type {ThemeKey} from '@/core/look/palettes';
import type {ParamsOf} from '@/core/navigation/params';
import {AppStorage} from '@/core/storage/appStorage';
import {reportError} from '@/platform/services/crashReports';
import {APP_ICON_TITLE, getIconNameForKey} from '../appIcon/appIcons';
import {GROUP_GAP} from './settingStyles';

type AppIconRowProps = {theme: ThemeKey; localLan: string; onOpen: (icon: ParamsOf<'iconChange'>) => void};

/** Names the launcher icon that is in use. */
export function AppIconRow({theme, localLan, onOpen}: AppIconRowProps) {
  const [localKey, setLocalKey] = useState('');
  useEffect(() => void AppStorage.getAppIconKey().then(setLocalKey, reportError), []);
  return (
    <SettingRow
      theme={theme}
      top={GROUP_GAP}
      title={APP_ICON_TITLE}
      detail={getIconNameForKey(localKey, localLan)}
      callback={() => onOpen({localKey, localLan})}
    />
  );
}
