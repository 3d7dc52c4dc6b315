import type {ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import type {AlertHandle, AlertOptions} from './AlertDialog';

/** Every `BaseScreen` will do. */
export type AlertOwner = {alert: AlertHandle; props: {theme: ThemeKey}};

/** An alert with the one button "OK". */
export const tell = (screen: AlertOwner, options: AlertOptions) =>
  screen.alert.show({theme: screen.props.theme, confirmTitle: t('page.Common_Confirm'), ...options});

/** A question with "Cancel" and "OK". */
export const ask = (screen: AlertOwner, title: string, confirmAction: () => void, more?: AlertOptions) =>
  tell(screen, {title, cancelTitle: t('page.Common_Cancel'), confirmAction, ...more});
