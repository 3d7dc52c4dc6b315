/*
 * Serves small HTML pages and the one JSON answer that they fetch. The pages share a script that
 * waits for a message with token and language, then asks "/pages/visitor" with that token. It
 * either passes a refusal on to the app or fills in the name and figures and reports LOAD_FINISH.
 * The content is put together once, when the module loads, so whatever differs between users has
 * to come through `visitor`.
 */
import type {Area, FileHandler} from '../area';
import {reportOf} from '../account/report';

/**
 * Each key becomes the id of a section and the hash of the link to it, as "#welcome".
 */
const ACTIVITIES = {
  welcome: ['Welcome bonus', 'Your first top-up earns a tenth on top.'],
  friends: ['Bring a friend', 'You both get a red packet when your friend joins.'],
};

const REPORTS = {'agent-report': 'Agent report', 'member-report': 'Member report', 'player-report': 'Player report'};
/**
 * The keys are fields of the visitor's answer and ids in the page. One that the answer lacks would
 * make the script throw before it reports LOAD_FINISH. `FightAmount` is also named in the script,
 * for its two decimals: 1234.5 shows as "1,234.50".
 */
const FIGURES = {NewPlayerCount: 'Players invited', ActivePlayerCount: 'Active players', FightAmount: 'Turnover'};

/** Waits for the session, as the platform's pages do, and tells the app when that has ended. */
const SCRIPT = `
function tell(message) {
  if (window.ReactNativeWebView) ReactNativeWebView.postMessage(JSON.stringify(message));
  else parent.postMessage(JSON.stringify(message), '*');
}
async function greet({data}) {
  const {token, language} = JSON.parse(data);
  const visitor = await (await fetch('/pages/visitor', {headers: {token}})).json();
  if (visitor.Status) return tell(visitor);
  document.querySelector('#visitor').textContent = 'Signed in as ' + visitor.NickName + ' (' + language + ')';
  for (const figure of document.querySelectorAll('dd'))
    figure.textContent = visitor[figure.id].toLocaleString('en', {minimumFractionDigits: figure.id === 'FightAmount' ? 2 : 0});
  tell({Message: 'LOAD_FINISH'});
}
window.addEventListener('message', greet);
document.addEventListener('message', greet);
window.addEventListener('hashchange', () => location.hash.length < 2 && tell({Message: 'IS_ROOT_PAGE'}));`;

/**
 * Without a hash only the links show; with one, only the section it names. "~" reaches later
 * siblings only, so the sections must stand before the `nav`.
 */
export const PAGE_STYLE = `
body {margin: 0; padding: 16px; font-family: sans-serif; color: #2E3033; background: #F0F3F5}
h1 {font-size: 22px}
a, section, dl {display: block; margin: 12px 0; padding: 16px; border-radius: 8px; background: #FFFFFF; color: inherit}
section:not(:target), section:target ~ nav {display: none}
dd {margin: 4px 0 16px; font-size: 20px}`;

const page =
  (title: string, content: string): FileHandler =>
  () => ({
    type: 'text/html; charset=utf-8',
    body: `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>${PAGE_STYLE}</style><h1>${title}</h1><p id="visitor">Not signed in</p>${content}<script>${SCRIPT}</script>`,
  });

function activities() {
  const all = Object.entries(ACTIVITIES);
  const details = all.map(
    ([id, [name, text]]) => `<section id="${id}"><h2>${name}</h2>${text}<a href="#">All activities</a></section>`,
  );
  // The link back has the bare "#", which empties the hash; the script then reports IS_ROOT_PAGE.
  return `${details.join('')}<nav>${all.map(([id, [name]]) => `<a href="#${id}">${name}</a>`).join('')}</nav>`;
}

const figures = Object.entries(FIGURES).map(([field, name]) => `<dt>${name}</dt><dd id="${field}">–</dd>`);

const visitor: FileHandler = (_, {world, headers}) => {
  const session = world.sessions.get(String(headers.token));
  // A session that another has replaced is refused like an unknown token. The script knows a
  // refusal by its `Status`, so the report must not have a field of that name.
  const answer =
    session && !session.replacedBy
      ? {NickName: session.account.NickName, ...reportOf(session.account)}
      : {Status: 'E103'};
  return {type: 'application/json', body: JSON.stringify(answer)};
};

/** The pages that the configuration names for the app's web screen. */
export const webPagesArea: Area = {
  files: {
    '/pages/visitor': visitor,
    '/pages/activities': page('Activities', activities()),
    ...Object.fromEntries(
      Object.entries(REPORTS).map(([name, title]) => [`/pages/${name}`, page(title, `<dl>${figures.join('')}</dl>`)]),
    ),
  },
};
