import type {ThemeKey} from '@/core/look/palettes';
import {ConfirmModal} from '@/core/overlay/ConfirmModal';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';
import {confirmError, errorTitle, isErrorShown} from './globalError';

/** Tells of a demanded update, an expired session or a sign-in on another device. */
export function GlobalErrorDialog({theme}: {theme: ThemeKey}) {
  const dispatch = useAppDispatch();
  const title = useAppSelector((state) => (isErrorShown(state) ? errorTitle(state) : undefined));
  return (
    <ConfirmModal
      level="error"
      visible={title !== undefined}
      title={title}
      theme={theme}
      confirmTitle={t('page.Common_Confirm')}
      confirmAction={() => void dispatch(confirmError())}
    />
  );
}
