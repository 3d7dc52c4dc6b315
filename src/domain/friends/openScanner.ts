import {withCamera, type GatedScreen} from '@/components/permissions/permissionGate';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {ScanMode} from './friendParams';

/** The one way to the scanner, which would be black without the right to use the camera. */
export const openScanner = (screen: GatedScreen & Pick<BaseScreen, 'navPush'>, mode: ScanMode = {}) =>
  withCamera(screen, () => screen.navPush('scanCommon', mode));
