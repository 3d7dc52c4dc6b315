import {formatEmail, formatPhone} from '@/components/money/masks';
import {VerifyTipRow} from '@/components/rows/VerifyTipRow';
import type {CodeWidgetProps} from './codeWidgetProps';

/** The masked contact of the account to which the code will go. */
export function BoundContactRow({code, theme}: CodeWidgetProps) {
  const {areaCode, phone, email} = code.state;
  const number = areaCode && phone ? `${areaCode}-${phone}` : phone;
  return <VerifyTipRow theme={theme} detail={code.isPhone ? formatPhone(number) : formatEmail(email)} />;
}
