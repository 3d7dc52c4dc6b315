/*
 * Binds a device, a phone number or an email address to the signed-in account. Each handler first
 * spends a code and only then admits the device or changes the account, so a refusal on the way
 * leaves the account as it was.
 */
import {refuse, signedIn, type Area} from '../area';
import type {World} from '../world';
import {boundContact, emailContact, phoneContact, spendCode} from './codes';
import {admitDevice, type DeviceBody} from './signIn';

type DeviceBinding = DeviceBody & {Code?: string; CheckMode?: number; SendId?: string};
type ContactBinding = {AreaCode: string; PhoneNo: string; Email: string; SmsCode?: string; SendId?: string};

function proveNewContact(world: World, present: string, contact: string, {SendId, SmsCode}: ContactBinding) {
  // A bound contact is replaced only with a code to the old one as well.
  if (present) refuse('E104');
  spendCode(world, {purpose: ['bindContact', 'newContact'], contact, SendId, code: SmsCode});
}

export const bindingArea: Area = {
  api: {
    APIUrl: {
      '/Device/BindingDevice': signedIn<DeviceBinding>(({world, account, body}) => {
        // The contact comes from the account and not from the request, which only chooses the kind
        // through `CheckMode`.
        const contact = boundContact(body.CheckMode, account);
        spendCode(world, {purpose: 'bindDevice', contact, SendId: body.SendId, code: body.Code});
        return admitDevice(world, account, body);
      }),
      '/PlayerInfo/ChangeMobile': signedIn<ContactBinding>(({world, account, body}) => {
        proveNewContact(world, account.Mobile, phoneContact(body.AreaCode, body.PhoneNo), body);
        account.AreaCode = body.AreaCode;
        // One leading zero is dropped before storing, so 0123456789 is kept as 123456789. The code
        // is spent against the number as it was sent.
        account.Mobile = body.PhoneNo.replace(/^0/, '');
      }),
      '/PlayerInfo/BindingPlayerEmail': signedIn<ContactBinding>(({world, account, body}) => {
        proveNewContact(world, account.Email, emailContact(body.Email), body);
        account.Email = body.Email;
      }),
    },
  },
};
