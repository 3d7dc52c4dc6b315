import type {Sparse} from '../../core/store/userRecord';
import {StringUtil} from '../validation/stringUtil';

/** A bank of the server's list, or a card that the user has saved. Screens that read more of it extend the type. */
export type BankRecord = Sparse<{
  BankCode: string;
  /** Chooses the logo in place of `BankCode`. */
  BankCode1: string;
  BankName: string;
  /** False while the bank is under maintenance. Saved cards may hold a number here, which says nothing of that. */
  Status: boolean | number;
  Currency: string;
  /** The number of the card or account. */
  BankCard: string;
  BankAccountName: string;
}>;

export type CardRules = {
  /** The user's verified name, which a card's holder must have. */
  realName?: string | null;
  /** The codes of banks whose cards cannot be chosen. */
  disabledBanks?: readonly string[] | null;
};

export const isUnderMaintenance = (bank: BankRecord) => bank.Status === false;

export function isUsableCard({BankCode, BankAccountName}: BankRecord, {realName, disabledBanks}: CardRules) {
  const isOwn = !realName || StringUtil.realNamePare(realName, BankAccountName);
  return isOwn && !disabledBanks?.some((code) => code === BankCode);
}

/** A card or account number with a blank after every four characters. */
export const inGroupsOfFour = (number: string | null | undefined) =>
  (number ?? '').replace(/\s/g, '').replace(/.{4}/g, '$& ');
