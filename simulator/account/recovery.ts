/*
 * Lets somebody who is not signed in find their accounts and set a new password, with a one-time
 * code for a phone number or email as proof. The lookups check the code without spending it, and
 * `ForgetPassword` spends it once the new password is accepted.
 */
import {open, refuse, type Area} from '../area';
import type {World} from '../world';
import {accountsWith, checkCode, spendCode, typedContact, type CodeProof} from './codes';
import {accountCard} from './register';

type Contact = {PhoneNo?: string; Email?: string; SendId?: string};
type PasswordCheck = Contact & {PIN?: string; CheckMode?: number};

const passwordProof = (body: PasswordCheck): CodeProof => ({
  purpose: 'forgetPassword',
  contact: typedContact(body.CheckMode, body),
  SendId: body.SendId,
  code: body.PIN,
});

/** The code stays good: the user may come back for another of the accounts. */
function foundAccounts(world: World, proof: CodeProof) {
  checkCode(world, proof);
  return accountsWith(world, proof.contact).map(accountCard);
}

export const recoveryArea: Area = {
  api: {
    APIUrl: {
      '/Login/CheckVailCode': open<PasswordCheck>(({world, body}) => foundAccounts(world, passwordProof(body))),
      '/Login/ForgetUID': open<Contact & {Code?: string; ForgetMode?: number}>(({world, body}) => {
        const contact = typedContact(body.ForgetMode, body);
        return foundAccounts(world, {purpose: 'forgetUid', contact, SendId: body.SendId, code: body.Code});
      }),
      '/Login/ForgetPassword': open<PasswordCheck & {UserId?: string; NewPassword: string}>(({world, body}) => {
        const proof = passwordProof(body);
        // Checked first and spent further down, so a refusal with E107 or E159 in between leaves
        // the code usable for another try.
        checkCode(world, proof);
        // Searches just the accounts on the proven contact, so the code of an account elsewhere
        // ends in E107.
        const account = accountsWith(world, proof.contact).find(({Code}) => Code === body.UserId) ?? refuse('E107');
        if (body.NewPassword === account.Password) refuse('E159');
        spendCode(world, proof);
        account.Password = body.NewPassword;
        // Without this the next sign-in would stop at S106 again.
        account.MustChangePassword = false;
      }),
    },
  },
};
