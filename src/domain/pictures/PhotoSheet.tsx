import {useEffect, useRef, type Ref} from 'react';
import type {GatedScreen} from '@/components/permissions/permissionGate';
import {ActionSheet, type ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {tell} from '@/core/overlay/alerts';
import {t} from '@/i18n';
import type {Picture, PictureSource} from '@/platform/media/pictures.types';
import {choosePictures, isPicture, withPictureSource} from './choosePictures';

type Props = {
  screen: GatedScreen;
  /** Refuses a picture of the album whose name does not end as a usual picture's. */
  checksEnding?: boolean;
  onPicture: (picture: Picture) => void;
  ref: Ref<ActionSheetHandle>;
};

const SOURCES: PictureSource[] = ['camera', 'album'];
/** The sheet closes first. */
const PICKER_DELAY_MS = 200;

const hasUsualEnding = (name: string) => /JPG|PNG|JPEG|BMP|HEIC/.test(name.slice(-4).toUpperCase());

/** Asks "camera or album", then for the permission, and opens the picker. `show` of its `ref` starts that. */
export function PhotoSheet({screen, checksEnding, onPicture, ref}: Props) {
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(opening.current), []);

  async function pick(source: PictureSource) {
    const [picture] = await choosePictures(source);
    if (!picture) return;
    const isRefused =
      !(await isPicture(picture)) || (checksEnding && source === 'album' && !hasUsualEnding(picture.name));
    if (isRefused) tell(screen, {title: t('page.Image_Type_Tips')});
    else onPicture(picture);
  }

  function choose(_: string | null, index: number) {
    const source = SOURCES[index];
    if (!source) return;
    withPictureSource(screen, source, () => {
      clearTimeout(opening.current);
      opening.current = setTimeout(() => void pick(source), PICKER_DELAY_MS);
    });
  }

  return (
    <ActionSheet
      ref={ref}
      theme={screen.props.theme}
      actions={[t('page.Common_Camera'), t('page.Common_Photo')]}
      bottomTitle={t('page.Common_Cancel')}
      callback={choose}
    />
  );
}
