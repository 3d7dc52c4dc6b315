import type {AgreementRow} from './agreements';
import type brand from './packs/en/brand.json';
import type country from './packs/en/country.json';
import type error from './packs/en/error.json';
import type http from './packs/en/http.json';
import type own from './packs/en/own.json';
import type page from './packs/en/page.json';
import type thaiPage from './packs/th/page.json';
import type chineseError from './packs/zh/error.json';
import type chineseHttp from './packs/zh/http.json';
import type chinesePage from './packs/zh/page.json';
import type {UNEXPLAINED_CODES} from './unexplainedCodes';

export type OwnText = keyof typeof own;
/** The rows that every language's `page` table holds. */
export type PageRow = keyof typeof page | 'Common_Agreement';
/** Result codes, and the reasons that the client finds by itself. */
export type HttpRow = keyof typeof http | keyof typeof chineseHttp | (typeof UNEXPLAINED_CODES)[number];

/** A table's name, a dot and one of its rows. */
export type TextKey =
  | `page.${PageRow | keyof typeof chinesePage | keyof typeof thaiPage}`
  | `http.${HttpRow}`
  | `error.${keyof typeof error | keyof typeof chineseError}`
  | `country.${keyof typeof country}`
  | `brand.${keyof typeof brand | AgreementRow}`;

// prettier-ignore
type UntextedRow =
  | 'Accept' | 'AccountName' | 'AccountNo' | 'AddBankAccount' | 'Amount' | 'BankName' | 'BindEmailSuccessTip'
  | 'Binding' | 'ChangeNickName' | 'ChangePINSuccess' | 'ChangePhoneSuccessTip' | 'Change_Email_Tip'
  | 'Change_Email_Tip1' | 'Charge' | 'Chat' | 'Code' | 'Confirm' | 'ConfirmRemoveBank' | 'Contacts_Signature'
  | 'CreatedBy' | 'DateTime' | 'Detail' | 'Device_Bind' | 'Done' | 'EditAlias' | 'EditEignatureSuccessTips'
  | 'Email' | 'FailReason' | 'FindOffline' | 'FriendRequestSend' | 'HowToApply' | 'KestovId/MobileNumber'
  | 'Mobile' | 'MobileNo' | 'MobileNumber' | 'NickName' | 'NickNameTip' | 'OK' | 'OrderDetail'
  | 'PasswordSetSuccess' | 'Paymentcode' | 'Phone_Bind_Tip1' | 'Phone_Bind_Tip2' | 'Phone_Bind_Tip3'
  | 'Player_Real_Name_Submitted' | 'Players' | 'PlayersBindRecommendersSuccessTip' | 'PromoQR' | 'Proof'
  | 'RegisterSuccessTip' | 'RemoveBank' | 'RemoveBankSuccess' | 'ResetPINSuccessTip' | 'SaveIntoAlbum' | 'Search'
  | 'Send' | 'SetPINSuccess' | 'Status' | 'Success' | 'TopUp_Offline' | 'TopUp_Online' | 'UID' | 'VerificationCode'
  | 'Withdraw';

/** Keys of older screens to which no way leads any more. No table holds them: they yield the missing-key text. */
export type UntextedKey = `page.${UntextedRow}`;
