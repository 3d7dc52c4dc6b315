import {instantTopUpTitle} from '@/components/transactions/orderTitles';
import {IMAGES} from '@/core/look/images';
import {packImage} from '@/core/look/packImages';
import {findText, shownLanguage} from '@/i18n';
import {BANK_ICON_NAMES} from './bankIconNames';
import type {BankRecord} from './bankRecord';

type Given = string | null | undefined;

/** The payment channels that stand in the place of a bank. */
const CHANNELS = new Map<Given, {image: number; number: number}>([
  ['PAYDIBS', {image: IMAGES.vq_transfer_fpx, number: 3}],
  ['PAYDIBSEW', {image: IMAGES.vq_transfer_tng, number: 4}],
]);

const packLogo = (code: Given) => (code ? packImage('bank', `${BANK_ICON_NAMES.get(code) ?? code}.png`) : undefined);

/** `channel` is an order's `PaymentPlatform`. */
export const bankHelper = {
  getBank: (code: Given, channel?: Given) => CHANNELS.get(channel)?.image ?? packLogo(code),

  /** The server's name, but for the Thai banks in Thai. */
  getBankName: (code: Given, name: Given, channel?: Given): string => {
    const standIn = CHANNELS.get(channel);
    if (standIn) return instantTopUpTitle(standIn.number);
    const thaiName = code && shownLanguage() === 'th' ? findText(`page.${code}`) : undefined;
    return thaiName ?? name ?? '';
  },
};

export const logoOf = ({BankCode, BankCode1}: BankRecord) => packLogo(BankCode1 || BankCode);

/** The tile under every logo, which stays when the pack has none for a bank. */
export const emptyTile = () => packLogo('EPT');
