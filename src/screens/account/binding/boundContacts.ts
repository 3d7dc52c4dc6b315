import type {Contacts} from '@/domain/oneTimeCode/codeMachine';

/** The answer to a sign-in from a new device writes the phone as "60-123456789". */
export function boundContacts({PhoneNo, Email}: {PhoneNo?: string | null; Email?: string | null}): Contacts {
  const [, areaCode = '', phone = ''] = /^(?:(.*?)-)?(.*)$/.exec(PhoneNo ?? '') ?? [];
  return {areaCode, phone, email: Email ?? ''};
}
