import {exitAfter, GAME_END, NOT_LEAVING, type ExitEvent, type ExitStep} from './exitMachine';

const EVENTS = {
  close: {type: 'asked', signsOutFirst: true},
  pageAsks: {type: 'asked', signsOutFirst: false},
  counted: {type: 'counted'},
  signedOut: {type: 'signedOut', isLate: false},
  signedOutLate: {type: 'signedOut', isLate: true},
  fetched: {type: 'fetched'},
  refused: {type: 'refused'},
  told: {type: 'failureTold'},
  gone: {type: 'unmounted'},
} satisfies Record<string, ExitEvent>;
type Name = keyof typeof EVENTS;

function stepsOf(names: Name[]) {
  let state = NOT_LEAVING;
  return names.flatMap((name) => {
    const turn = exitAfter(state, EVENTS[name]);
    state = turn.state;
    return turn.step ?? [];
  });
}

const {exited, abandoned} = GAME_END;

test.each<[Name[], ExitStep[]]>([
  [['close', 'signedOut'], ['signOut']],
  [['close', 'counted'], ['signOut']],
  [
    ['close', 'signedOut', 'counted', 'fetched', 'gone'],
    ['signOut', 'fetchCredit', exited],
  ],
  [
    ['close', 'counted', 'signedOut', 'fetched'],
    ['signOut', 'fetchCredit', exited],
  ],
  [
    ['close', 'signedOutLate'],
    ['signOut', 'fetchCredit'],
  ],
  [['pageAsks', 'close', 'counted'], ['fetchCredit']],
  [
    ['close', 'refused', 'counted', 'told'],
    ['signOut', 'tellFailure', exited],
  ],
  [
    ['pageAsks', 'counted', 'refused', 'gone', 'told'],
    ['fetchCredit', 'tellFailure', abandoned],
  ],
  [
    ['close', 'counted', 'gone', 'signedOut'],
    ['signOut', abandoned],
  ],
])('%j leads to %j', (names, steps) => expect(stepsOf(names)).toEqual(steps));

test('in whatever order things happen, nothing is done twice and the end is told once', () => {
  const names = Object.keys(EVENTS) as Name[];
  let stories: Name[][] = [[]];
  for (let length = 0; length < 5; length++)
    stories = stories.flatMap((story) => names.map((name) => [...story, name]));
  const faulty = stories.filter((story) => {
    const steps = stepsOf([...story, 'gone']);
    return (
      new Set(steps).size < steps.length || steps.findIndex((step) => typeof step === 'number') !== steps.length - 1
    );
  });
  expect(faulty).toEqual([]);
});
