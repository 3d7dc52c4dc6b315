/*
 * Serves the game as a web page and the JSON that the page lives on. The page's script passes its
 * own query string on to `/games/table`, where the ticket leads to a seat, and a spin plays one
 * round through `Player`. All state stays on the server: the page shows the credit, next stake and
 * win that come back. An ended ticket still gets an answer, which tells the page to stop.
 */
import {perDollar} from '../money/balances';
import {inCents} from '../money/history';
import type {Area, FileHandler, Visit} from '../area';
import {GAME_NAME, playersOf} from './Player';

/**
 * The script appends "&spin" to this query, so the address must keep a "?" part.
 */
export const gameAddress = (origin: string, ticket: string) => `${origin}/games/play?ticket=${ticket}`;

/**
 * The request names no user, so every player's seat is searched. A ticket that was replaced or
 * cleared finds none.
 */
function seatOf({world, url}: Visit) {
  const ticket = url.searchParams.get('ticket');
  const player = [...playersOf(world).values()].find(({seat}) => ticket && seat?.ticket === ticket);
  return player?.seat && {player, seat: player.seat};
}

/** With "?spin" it first plays a round, for two dollars or what is left. */
const table: FileHandler = (_, visit) => {
  // Without a seat the answer has no stake either, and the page disables its button on that.
  const found = seatOf(visit);
  if (!found) return {type: 'application/json', body: '{"hasEnded": true}'};
  const {player, seat} = found;
  // A function, because a round changes the credit: the answer must offer the stake for the next
  // round. At 4.5 to the dollar it is 9, or 5 when only 5 is left.
  const stake = () => Math.min(inCents(2 * perDollar(seat.Currency)), player.credit(seat));
  // Without a round `win` is undefined and `JSON.stringify` drops it, whereas a lost round sends
  // 0. The script tells the two apart.
  const win = visit.url.searchParams.has('spin') && stake() > 0 ? player.play(seat, stake()) : undefined;
  const {Currency, platform} = seat;
  return {
    type: 'application/json',
    body: JSON.stringify({platform: platform.Name, Currency, credit: player.credit(seat), stake: stake(), win}),
  };
};

/**
 * Runs in the browser. `look` redraws from the table's answer, and the resume message calls it
 * without a spin. The reels follow the result: a win shows one sign three times, while a loss
 * shifts them by 0, 2 and 4 of five signs, so turn 1 gives signs 1, 3 and 0, all different.
 */
const SCRIPT = `
const SIGNS = ['♠', '♥', '♦', '♣', '★'];
const $ = (id) => document.getElementById(id);
let turn = 0;
function tell(message) {
  if (window.ReactNativeWebView) ReactNativeWebView.postMessage(message);
  else parent.postMessage(message, '*');
}
async function look(more = '') {
  const table = await (await fetch('/games/table' + location.search + more, {cache: 'no-store'})).json();
  $('spin').disabled = !table.stake;
  if (table.hasEnded) return void ($('result').textContent = 'This session has ended');
  const decimals = ['IDR', 'VND'].includes(table.Currency) ? 0 : 2;
  const money = (amount) => amount.toLocaleString('en', {minimumFractionDigits: decimals});
  $('platform').textContent = table.platform;
  $('credit').textContent = 'Credit ' + table.Currency + ' ' + money(table.credit);
  $('spin').textContent = 'Spin for ' + money(table.stake);
  if (table.win === undefined) return;
  turn++;
  [...$('reels').children].forEach((reel, place) => (reel.textContent = SIGNS[(turn + (table.win ? 0 : 2 * place)) % 5]));
  $('result').textContent = table.win ? 'You win ' + money(table.win) : 'No win';
}
for (const target of [window, document]) target.addEventListener('message', ({data}) => data === 'GAME_RESUME_MESSAGE' && look());
look();`;

/**
 * The rules stay hidden until their link makes them the page's target. That changes only the
 * fragment, so the ticket in the query survives.
 */
const STYLE = `
body {margin: 0; min-height: 100vh; display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 14px;
  font-family: sans-serif; text-align: center; color: #FFFFFF; background: radial-gradient(#5B36B8, #1B1040)}
h1, p {margin: 0} h1 {color: #FFD666} p {min-height: 20px; padding: 0 24px}
#reels {display: flex; gap: 8px; padding: 10px; border-radius: 16px; background: #FFC233}
#reels b {width: 76px; line-height: 92px; border-radius: 10px; font-size: 52px; color: #E5394A; background: #FFFFFF}
button, a {padding: 9px 11px; border: 0; border-radius: 24px; font: inherit; font-size: 14px; text-decoration: none; cursor: pointer;
  color: inherit; background: #FFFFFF26}
#spin {padding: 14px 36px; font-size: 18px; font-weight: bold; color: #4A2A00; background: #FFC233}
#spin:disabled {opacity: 0.4} #rules:not(:target) {display: none}
@media (max-height: 420px) {body {gap: 6px} h1 {font-size: 24px} #reels b {line-height: 64px} #spin {padding: 9px 36px}}`;

/**
 * Title and content go into the markup as they stand, so callers pass finished HTML.
 */
const html = (title: string, content: string) => ({
  type: 'text/html; charset=utf-8',
  body: `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>${STYLE}</style><h1>${title}</h1>${content}`,
});

/**
 * The script comes last, after the elements it fills. The buttons call its global `look` and
 * `tell`. Leaving only sends the host a message; the seat stays until the API's logout call.
 */
const GAME = `<p id="platform"></p><div id="reels"><b>★</b><b>♥</b><b>♠</b></div>
<p id="result">Three alike win</p><p id="credit"></p><button id="spin" onclick="look('&spin')">Spin</button>
<nav><a href="#rules">Rules</a> <button onclick="tell('SHARE_MESSAGE:Come and play ${GAME_NAME}')">Share</button>
<button onclick="tell('COPY_MESSAGE:${GAME_NAME}')">Copy name</button> <button onclick="tell('GAME_LOGOUT_WEB')">Leave</button></nav>
<p id="rules">Three alike pay two or three times the stake. Chips are staked first, and wins are paid in cash.</p>
<script>${SCRIPT}</script>`;

/** The one small game that every simulated platform offers. */
export const gamePageArea: Area = {
  files: {
    '/games/play': () => html(GAME_NAME, GAME),
    '/games/table': table,
    '/games/download': () => html('Get the app', '<p>A real platform offers its app here.</p>'),
  },
};
