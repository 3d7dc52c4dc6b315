import {formatUID} from '@/components/money/masks';
import type {KioskAccount} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';

export type KioskPlayer = Pick<KioskAccount, 'Name' | 'PlatformUserId'>;

/** The kiosk's name and the player's masked account. */
export const kioskPlayerText = ({Name, PlatformUserId}: KioskPlayer, colon: string) =>
  t('page.QZ_Player').replace('QZ_KIOSK', () => Name ?? '') + colon + formatUID(PlatformUserId);
