/** How the in-game screen has closed. */
export const GAME_END = {
  /** At the end of its own exit. */
  exited: 1,
  /** In any other way: the credit is still in the platform. */
  abandoned: 2,
} as const;

export type GameEnd = (typeof GAME_END)[keyof typeof GAME_END];

/**
 * Leaving a game. The credit is fetched once, when the countdown and the player's sign-out are both over; the screen
 * below is told once how it ended.
 */
type ExitState =
  | {phase: 'playing' | 'fetching' | 'failed' | 'closed'}
  | {phase: 'waiting'; isCounting: boolean; isSigningOut: boolean};

export type ExitEvent =
  /** By the close button or by the page. */
  | {type: 'asked'; signsOutFirst: boolean}
  | {type: 'counted'}
  /** `isLate`: it has taken at least as long as the countdown was meant to. */
  | {type: 'signedOut'; isLate: boolean}
  | {type: 'fetched'}
  | {type: 'refused'}
  | {type: 'failureTold'}
  /** The screen is gone, whoever closed it. */
  | {type: 'unmounted'};

export type ExitStep = 'signOut' | 'fetchCredit' | 'tellFailure' | GameEnd;

type Turn = {state: ExitState; step?: ExitStep};

export const NOT_LEAVING: ExitState = {phase: 'playing'};

const FETCH: Turn = {state: {phase: 'fetching'}, step: 'fetchCredit'};
const end = (step: GameEnd): Turn => ({state: {phase: 'closed'}, step});

export function exitAfter(state: ExitState, event: ExitEvent): Turn {
  const {phase} = state;
  switch (event.type) {
    case 'asked':
      if (phase !== 'playing') break;
      return {
        state: {phase: 'waiting', isCounting: true, isSigningOut: event.signsOutFirst},
        step: event.signsOutFirst ? 'signOut' : undefined,
      };
    case 'counted':
      if (phase !== 'waiting') break;
      return state.isSigningOut ? {state: {...state, isCounting: false}} : FETCH;
    case 'signedOut':
      if (phase !== 'waiting') break;
      return state.isCounting && !event.isLate ? {state: {...state, isSigningOut: false}} : FETCH;
    case 'fetched':
      if (phase !== 'fetching') break;
      return end(GAME_END.exited);
    case 'refused':
      if (phase !== 'waiting' && phase !== 'fetching') break;
      return {state: {phase: 'failed'}, step: 'tellFailure'};
    case 'failureTold':
      if (phase !== 'failed') break;
      return end(GAME_END.exited);
    case 'unmounted':
      if (phase === 'closed') break;
      return end(GAME_END.abandoned);
  }
  return {state};
}
