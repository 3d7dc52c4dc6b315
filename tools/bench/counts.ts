// Counts on the Android bundle, which do not depend on the machine's mood. NAMES=1 lists what was drawn again.
import {setTimeout as pause} from 'node:timers/promises';
import {ACCOUNTS} from '../../simulator/world';
import {exportScript} from '../checks/exportScript';
import {phoneOnPlatform} from '../checks/phone/phoneOnPlatform';

/** React's record of a component or view. `alternate` is that of the drawing before. */
type Fiber = {
  type: {displayName?: string; name?: string; render?: {name: string}} | null;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
  memoizedProps: {testID?: string} | null;
};
type Factory = (...args: unknown[]) => void;
type Define = (factory: Factory, ...rest: unknown[]) => void;

const PERFORMED_WORK = 1;
/** Long enough for the answers that a press asks for to come and be drawn. */
const SETTLE_MS = 1000;

let modulesRun = 0;
let redrawn: string[] = [];
let newScreen = '';

function noteRedrawn(parent: Fiber) {
  if (parent.child === parent.alternate?.child || parent.memoizedProps?.testID === newScreen) return;
  for (let fiber = parent.child; fiber; fiber = fiber.sibling) {
    if (!fiber.alternate) continue;
    const {type} = fiber;
    if (fiber.flags & PERFORMED_WORK) redrawn.push(type?.displayName ?? type?.name ?? type?.render?.name ?? '?');
    noteRedrawn(fiber);
  }
}

function install(globals: Record<string, unknown>) {
  globals.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_: number, {current}: {current: Fiber}) => noteRedrawn(current),
  };
  let define: Define | undefined;
  const counted =
    (factory: Factory): Factory =>
    (...args) => {
      modulesRun++;
      factory(...args);
    };
  Object.defineProperty(globals, '__d', {
    set: (given: Define) => (define = given),
    // The bundle puts its own in place only where there is none.
    get: (): Define | undefined => {
      const given = define;
      return given && ((factory, ...rest) => given(counted(factory), ...rest));
    },
  });
}

async function main() {
  const bundle = await exportScript('android', 'bench/counts', {}, ['--no-minify']);
  let end = async () => {};
  const {phone} = await phoneOnPlatform({after: (step) => (end = step)}, bundle, {prepare: install});
  await phone.find('Sign in');
  console.log(`Modules run before the sign-in form: ${modulesRun}`);

  async function count(label: string, button: string, opened = '') {
    await pause(SETTLE_MS);
    newScreen = `screen-${opened}`;
    redrawn = [];
    await phone.press(button);
    await pause(SETTLE_MS);
    console.log(`Components drawn again by ${label}: ${redrawn.length}`);
    if (process.env.NAMES) console.log(redrawn.join(' '));
  }

  await phone.signIn(ACCOUNTS.player);
  for (const tip of ['Tap here to top up', 'Tap here to show your QR code']) {
    await phone.press(tip);
    await pause(SETTLE_MS);
  }
  for (const tab of ['System', 'Contacts', 'Me', 'Games']) await phone.press(tab);
  await count('a switch to the contacts tab', 'Contacts');
  await count('a switch to the home tab', 'System');
  await count('a switch to the games tab', 'Games');
  await count("a change of the lobby's page", 'Live');
  await count('a switch to the my tab', 'Me');
  await count('a push above the tabs, besides the new screen', 'Settings', 'setting');
  await count('a second push, besides the new screen', 'About us', 'aboutMe');
  await end();
}

void main();
