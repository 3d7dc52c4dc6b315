import type {Opener} from '@/core/navigation/opener';
import {mayHaveWorked, type Failure} from '@/core/network/callApi';
import {isWrongCode} from '@/core/network/checkOutcome';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {offerAfter} from '@/core/network/showFailure';
import type {AlertOwner} from '@/core/overlay/alerts';
import {t} from '@/i18n';

/** The step that got no answer last. */
let unanswered: string | undefined;

/**
 * For a step that nothing shows but the next sign-in: a new account or password, or what must be bound first. Makes a
 * `failCatch`: where the same step got no answer before, a refusal may speak of its success, and comes with the choice to
 * sign in.
 */
export function signInTells(
  screen: Opener & AlertOwner,
  name: string,
  signIn: () => void,
  explain: (failure: Failure) => void,
) {
  const step = `${name} ${screen.props.dispatch((_, getState) => getState().user.Token)}`;
  return (failure: Failure) => {
    if (mayHaveWorked(failure)) unanswered = step;
    // The next code will tell more.
    const isPlain = typeof failure === 'string' || isWrongCode(failure) || failure.Status === RESULT_CODES.CODE_EXPIRE;
    if (isPlain || unanswered !== step || !screen.isOnTop()) return explain(failure);
    offerAfter(screen, failure, t('page.Login'), () => {
      unanswered = undefined;
      signIn();
    });
  };
}
