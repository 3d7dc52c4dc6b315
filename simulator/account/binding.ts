/*
 * Binds a device, a phone number or an e-mail address to the signed-in account once one-time codes
 * have proved the contacts. The handlers write to the account after the proof, and a refusal
 * throws, so a failed call leaves the account as it was.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {boundContact, checkCode, emailContact, phoneContact, spendCode} from './codes';
import {admitDevice, type DeviceBody} from './signIn';

type DeviceBinding = DeviceBody & {Code?: string; CheckMode?: number; SendId?: string};
type ContactBinding = {AreaCode: string; PhoneNo: string; Email: string; SmsCode?: string; SendId?: string} & {
  /** The code that a contact which is bound already has received. */
  FirstCode?: string;
  FirstSendId?: string;
  CheckMode?: number;
};

function proveNewContact(
  {world, account, body}: SignedInCall<ContactBinding>,
  purpose: 'phoneChange' | 'emailChange',
  contact: string,
) {
  const {SendId, SmsCode, FirstCode: code, FirstSendId, CheckMode} = body;
  // A bound contact is replaced only with a code to the old one as well.
  if (!FirstSendId && (purpose === 'phoneChange' ? account.Mobile : account.Email)) refuse('E104');
  // The order matters: the old contact's code is checked, the new one is spent, and only then the
  // old one is spent. If the new code is mistyped, the old code still serves for the next try.
  const first = {purpose, contact: boundContact(CheckMode, account), SendId: FirstSendId, code};
  if (FirstSendId) checkCode(world, first);
  // A code asked for under either purpose will do; the newest of the two for this contact and tag
  // counts.
  spendCode(world, {purpose: ['bindContact', 'newContact'], contact, SendId, code: SmsCode});
  if (FirstSendId) spendCode(world, first);
}

export const bindingArea: Area = {
  api: {
    APIUrl: {
      '/Device/BindingDevice': signedIn<DeviceBinding>(({world, account, body}) => {
        const contact = boundContact(body.CheckMode, account);
        spendCode(world, {purpose: 'bindDevice', contact, SendId: body.SendId, code: body.Code});
        return admitDevice(world, account, body);
      }),
      '/PlayerInfo/ChangeMobile': signedIn<ContactBinding>((call) => {
        const {account, body} = call;
        proveNewContact(call, 'phoneChange', phoneContact(body.AreaCode, body.PhoneNo));
        account.AreaCode = body.AreaCode;
        // Stored without the leading zero, "0123456" as "123456", which is the form `phoneContact`
        // builds for comparing.
        account.Mobile = body.PhoneNo.replace(/^0/, '');
      }),
      '/PlayerInfo/BindingPlayerEmail': signedIn<ContactBinding>((call) => {
        const {account, body} = call;
        proveNewContact(call, 'emailChange', emailContact(body.Email));
        // Kept as typed; `boundContact` lowers the case whenever it compares.
        account.Email = body.Email;
      }),
    },
  },
};
