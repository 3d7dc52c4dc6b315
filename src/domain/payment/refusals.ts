import type {Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {t, type TextKey} from '@/i18n';
import type {Payer} from './payer';

/** Why the server refuses a payment. */
export const REFUSED = {
  withoutReason: 'E100',
  balanceTooLow: 'E119',
  codeDue: 'E123',
  pinLocked: 'E217',
  walletFrozen: 'E231',
  noPin: 'E259',
  payeeBarred: 'E273',
  inGame: 'E286',
} as const;

type Message = {alert: TextKey; confirmAction?: () => void} | {warning: TextKey};

/** The balance does not cover the amount with its fee. */
export const LACKS_MONEY: Message = {alert: 'page.PayBalanceInsufficiency'};

/** A form's reaction to each result code that it tells apart: a message, or a step that gets the answer's `Data`. */
export type Refusals<Data = unknown> = Partial<Record<string, Message | ((data: Data | undefined) => void)>>;

const textOf = (message: Message) => t('alert' in message ? message.alert : message.warning);

/** An alert with one button: `{alert}` as its title, `{warning}` as a text behind the warning mark. */
export function tellPayer(screen: Payer, message: Message) {
  const text = textOf(message);
  if ('alert' in message) tell(screen, {title: text, confirmAction: message.confirmAction});
  else tell(screen, {content: text, isWarn: true, isDark: true});
}

/**
 * Tells the user why a payment failed. A code without a row shows its toast, and so does any once the form is gone.
 */
export function showRefusal<Data>(screen: Payer, failure: Failure<Data>, rows: Refusals<Data>) {
  if (typeof failure === 'string') return showFailure(failure);
  const row = rows[failure.Status];
  if (typeof row === 'function' && screen.isOnTop()) row(failure.Data);
  else if (!row || typeof row === 'function') showFailure(failure);
  else if (screen.isOnTop()) tellPayer(screen, row);
  else Toast.showError({title: textOf(row)});
}
