import {bankChannel} from '@/components/transactions/paymentChannels';
import {IMAGES} from '@/core/look/images';
import {packImage} from '@/core/look/packImages';
import {findText, shownLanguage} from '@/i18n';
import {BANK_ICON_NAMES} from './bankIconNames';
import type {BankRecord} from './bankRecord';

type Given = string | null | undefined;

const packLogo = (code: Given) => (code ? packImage('bank', `${BANK_ICON_NAMES.get(code) ?? code}.png`) : undefined);

/** `channel` is an order's `PaymentPlatform`. */
export const bankHelper = {
  getBank(code: Given, channel?: Given) {
    const standIn = bankChannel(channel);
    return standIn ? IMAGES[standIn.icon] : packLogo(code);
  },

  /** The server's name, but for the Thai banks in Thai. */
  getBankName: (code: Given, name: Given, channel?: Given): string => {
    const standIn = bankChannel(channel);
    if (standIn) return standIn.title();
    const thaiName = code && shownLanguage() === 'th' ? findText(`page.${code}`) : undefined;
    return thaiName ?? name ?? '';
  },
};

export const logoOf = ({BankCode, BankCode1}: BankRecord) => packLogo(BankCode1 || BankCode);

/** The tile under every logo, which stays when the pack has none for a bank. */
export const emptyTile = () => packLogo('EPT');
