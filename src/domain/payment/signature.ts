import {getTimeStamp} from '@/components/transactions/timeStamp';
import {md5} from '@/core/basics/dataCipher';
import {newGuid} from '@/core/storage/deviceUuid';

/** Names one attempt to move money. `Payment` makes one for each. */
export const newFlowNumber = () => newGuid().replace(/-/g, '');

type Attempt = {ServicePassWord: string; FlowNumber: string};

/** The body and its signature are made of the same fields, so that they cannot differ. */
function signed(fields: Attempt, values: (string | number)[]) {
  const timestamp = getTimeStamp();
  const signature = md5([...values, fields.FlowNumber, timestamp].join(''));
  return {body: JSON.stringify(fields), safeHeader: {timestamp, signature}};
}

/** A transfer or a change of credit, whose `Amount` carries its sign: `callApi({api, ...signedTransfer({…})})`. */
export const signedTransfer = <Fields extends Attempt & {UserId: string | number; Amount: string}>(fields: Fields) =>
  signed(fields, [fields.UserId, fields.ServicePassWord, fields.Amount]);

export const signedCashIn = <Fields extends Attempt & {CashIn: string; ChipsIn: string}>(fields: Fields) =>
  signed(fields, [fields.ServicePassWord, fields.CashIn, fields.ChipsIn]);
