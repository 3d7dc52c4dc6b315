import {StringUtil} from '@/components/validation/stringUtil';
import type {Sparse} from '@/core/store/userRecord';

type BankIdentity = Sparse<{
  Id: number;
  BankCode: string;
  /** Chooses the logo in place of `BankCode`. */
  BankCode1: string;
  BankName: string;
}>;

/** A bank of the server's list. Its `Status` is false while it is under maintenance. */
export type BankBaseInfo = BankIdentity & Sparse<{Status: boolean}>;

export type SavedBankCard = BankIdentity &
  Sparse<{
    Currency: string;
    /** The number of the card or account. */
    BankCard: string;
    BankAccountName: string;
  }>;

/** Either of the two, for a widget that draws both. A card may hold a number as `Status`, which is no maintenance. */
export type BankRecord = SavedBankCard & Sparse<{Status: BankBaseInfo['Status'] | number}>;

export type CardRules = {
  /** The user's verified name, which a card's holder must have. */
  realName?: string | null;
  /** The codes of banks whose cards cannot be chosen. */
  disabledBanks?: readonly string[] | null;
};

export const isUnderMaintenance = (bank: BankRecord) => bank.Status === false;

export function isUsableCard({BankCode, BankAccountName}: SavedBankCard, {realName, disabledBanks}: CardRules) {
  const isOwn = !realName || StringUtil.realNamePare(realName, BankAccountName);
  return isOwn && !disabledBanks?.some((code) => code === BankCode);
}

/** A card or account number with a blank after every four characters. */
export const inGroupsOfFour = (number: string | null | undefined) =>
  (number ?? '').replace(/\s/g, '').replace(/.{4}/g, '$& ');
