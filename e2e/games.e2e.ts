/*
 * Plays the lobby and the games in a browser: the guide, paging, currencies, records, and credit
 * on its way into a game and back. Most tests start with openLobby, which signs an account in and
 * hands out the page, the server and a reader of the simulator's balance. Expected amounts are
 * worked out from that reader, so the screen is compared with what the platform holds. Requests
 * are held back or refused on the server to fix the order in which the app hears of things.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {BalanceType} from '../simulator/money/history';
import {playerOf} from '../simulator/games/Player';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {button, field, money, shownScreen, text} from './support/find';
import {centreOf, drag, POINTERS, scrollTo, scrollUntil} from './support/gestures';
import {withBrowser} from './support/phone';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {API_GET_GAMELIST: LIST, API_GAME_LOGIN: LOGIN, API_GAME_LOGOUT: LOGOUT, API_WALLET_QUERY: WALLET} = API_PATHS;

/**
 * Returns once the lobby has asked for its list. cash() reads the simulator anew at each call, so
 * a test has to keep the earlier amount itself if it wants to compare. What device holds overrides
 * the options of the stored login.
 */
async function openLobby(t: TestContext, account: Account = ACCOUNTS.player, device: object = {}) {
  const {server, openPhone} = await startPlatform(t);
  const page = await openPhone({...storedLogin(server, account), ...device});
  const player = playerOf(server.world, account);
  await asked(server, LIST);
  return {server, page, player, cash: (currency?: string) => player.history.balance(BalanceType.cash, currency)};
}

/**
 * Without selected, a tab matches whether it is chosen or not; with true, waiting for it means
 * waiting until the page has changed.
 */
const category = (page: Page, name: string, selected?: boolean) => page.getByRole('tab', {name, selected, exact: true});
const game = (page: Page) => shownScreen(page, 'game').locator('iframe').contentFrame();
const showMoney = (page: Page) => press(page.getByRole('switch'));

describe('the games', {concurrency: 3}, () => {
  test('the guide shows once, and a return draws the lobby from the cache before any answer', async (t) => {
    const {server, page} = await openLobby(t, ACCOUNTS.player, {showsGuide: true});
    await choose(page, 'Tap here to top up');
    await choose(page, 'Tap here to show your QR code');
    await visit('games', button(page, 'PG'), 'gamePre');
    await press(category(page, 'Info'));
    await visit('games', button(page, 'Info 1'), 'commonWeb');

    const releases = [LIST, API_PATHS.API_GAME_BANNERS].map((path) => server.hangNext(path));
    // Emptying the log makes the next asked() wait for a request sent after the reload, and not be
    // content with one from the first start.
    server.requests.length = 0;
    await page.reload();
    await asked(server, LIST);
    // Both answers are still held back, so the tile and the banner can only come from what was
    // kept before the reload.
    await button(page, 'HRB').waitFor();
    await button(page, /^Offer/).waitFor();
    assert.equal(await page.getByTestId('lobby-guide').count(), 0);
    releases.forEach((release) => release());
  });

  for (const pointer of POINTERS) {
    test(`pages change by tap and by a swipe of the ${pointer}, and the strip stays in reach`, async (t) => {
      const {server, page} = await openLobby(t, ACCOUNTS.player, {hasTouch: pointer === 'finger'});
      await press(tab(page, 'Games'));
      // Pressing the tab that is already open asks for the list once more, hence two requests.
      await asked(server, LIST, 2);
      // The drag starts on a tile on purpose. It must turn the page and not open the game, which
      // the last check confirms: no request for a game's currency went out.
      await drag(page, await centreOf(button(page, 'AG')), {dx: 150, pointer});
      await category(page, 'Favourites', true).waitFor();
      await sees(page, 'Recently viewed');
      await press(category(page, 'Live'));
      await isGone(button(page, 'PG'));
      assert.ok(await button(page, 'GD, MAINTENANCE').isDisabled());

      await press(category(page, 'All'));
      // The button appears only after scrolling down. It must still be there after the change to
      // Slots, where it is pressed.
      await scrollUntil(page, () => button(page, 'To the top').isVisible());
      await press(category(page, 'Slots'));
      await choose(page, 'To the top');
      await page.getByRole('heading', {name: 'Games'}).waitFor();
      assert.deepEqual(sentTo(server, API_PATHS.API_GET_GAME_CURRENCY), []);
    });
  }

  test('credit goes in, is won with, comes back, and stands in the records', async (t) => {
    const {server, page, cash} = await openLobby(t);
    const before = cash();
    await showMoney(page);
    await choose(page, 'PT Live');
    // This tile stands for more than one game platform, so a dialog asks which one is meant.
    await choose(page.getByRole('dialog'), 'PT Slots');
    await page.getByText(money(before)).filter({visible: true}).first().waitFor();
    // The amounts add up: 100 and then 50 put 150.00 into the game.
    for (const amount of ['100', '50']) await choose(page, amount);
    await choose(page, 'Start Game');
    await game(page).getByText('Credit MYR 150.00').waitFor();
    assert.equal(cash(), before - 150);
    assert.doesNotMatch((await page.locator('iframe').getAttribute('src')) ?? '', /login-/);

    await game(page).getByText('Spin for').click();
    await game(page).getByText('You win 27.00').waitFor();
    await game(page).getByText('Copy name').click();
    await isTold(page, /Cop/);
    await choose(page, 'Quit Game');
    await sees(page, 'Cash out');
    await leaves(page, 'game');
    // A win of 27 that leaves 18 more than before means a stake of 9: 150 - 9 + 27 = 168 comes
    // back for the 150 put in.
    await sees(page, `Cash balance (MYR)：${money(before + 18)}`);
    assert.equal(server.requestsTo(LOGOUT).length, 1);

    await choose(page, 'Game Records');
    await button(page, /^\[CASH IN\], MYR -150.00/).waitFor();
    await visit('gameRecord', button(page, /^Lucky Reels, MYR 27.00/), 'gameRecordDetail');
    await choose(page, 'Back');
    await choose(page, 'Back');
    await sees(page, money(before + 18));
  });

  test('a game is still open after a restart, bars the others, and is quitted from the lobby', async (t) => {
    const {page, cash} = await openLobby(t);
    const before = cash();
    await choose(page, 'AG');
    await press(page.getByRole('radio', {name: 'PC'}));
    await choose(page, 'Start Game');
    await game(page).getByText('Spin for').waitFor();
    // The reload ends the app without leaving the game, so the credit stays in the platform.
    await page.reload();
    await sees(page, '[MYR]AGPlaying');
    await choose(page, 'PG');
    await confirmAlert(page, 'Please quit other games first');
    await choose(page, 'Quit Game');
    await confirmAlert(page, 'Are you sure to quit');
    await isGone(text(page, '[MYR]AGPlaying'));
    // Nothing was played, so the amount that comes back is the one that went in.
    assert.equal(cash(), before);
  });

  test('Back during the login leaves the way back, and no second login goes out meanwhile', async (t) => {
    const {server, page} = await openLobby(t);
    await choose(page, 'PG');
    // Held back, the login stays undecided while the user goes back and tries again.
    const release = server.hangNext(LOGIN);
    await choose(page, 'Start Game');
    await asked(server, LOGIN);
    await page.goBack();
    await asked(server, API_PATHS.API_GET_GAME_PLAYING, 2);
    await choose(page, 'PG');
    await choose(page, 'Start Game');
    // The second Start Game has to wait for the first login. Once that is released the game opens,
    // and the server has seen a single login.
    await page.getByRole('progressbar').waitFor();
    release();
    await button(page, 'Quit Game').waitFor();
    assert.equal(server.requestsTo(LOGIN).length, 1);
    await choose(page, 'Back');
    await sees(page, '[MYR]PGPlaying');
  });

  test('a refused currency switch is undone, and a late balance stays out of another currency', async (t) => {
    const {server, page, cash} = await openLobby(t);
    async function switchFromRinggit() {
      await choose(page, 'MYR');
      await press(page.getByRole('menuitem', {name: 'USD'}));
    }
    await showMoney(page);
    // The refusal reaches the app after the user has chosen USD, so the lobby has to show MYR and
    // its balance again.
    server.failNext(API_PATHS.API_WALLET_MAIN_CHANGE, 'E100');
    await switchFromRinggit();
    await isTold(page, 'Fail!');
    await sees(page, `Cash MYR ${money(cash())}`);

    // The balance asked for while MYR is chosen is held until USD is on the screen. Let through
    // then, it must not replace the USD amount.
    const release = server.hangNext(WALLET);
    await visit('games', button(page, 'PG'), 'gamePre');
    await switchFromRinggit();
    await isGone(button(page, '9K'));
    await sees(page, `Cash USD ${money(cash('USD'))}`);
    // The wait is set up before the release, otherwise the response could pass unseen.
    const late = page.waitForResponse(`**${WALLET}`);
    release();
    await late;
    await press(category(page, 'Live'));
    await sees(page, `Cash USD ${money(cash('USD'))}`);
  });

  test('records of any platform are chosen from the my tab, and scroll to the first one', async (t) => {
    const {server, page} = await openLobby(t);
    await press(tab(page, 'Me'));
    await choose(page, 'Game Records');
    await choose(page, 'Please choose');
    await choose(page.getByRole('dialog'), 'PG');
    await button(page, /^\[CASH OUT\]/)
      .first()
      .waitFor();
    await scrollTo(text(page, 'No More'), 1500);
    const pulls = sentTo(server, API_PATHS.API_GET_GAMERECORD).map(({PullType, Id}) => [PullType, Id]);
    // The first pull starts from Id 0, and each later one names the Id from which it goes on: 41,
    // then 1. After three pulls the end of the list is reached.
    assert.deepEqual(pulls, [
      [1, 0],
      [2, 41],
      [2, 1],
    ]);
  });

  test('a credit player plays with credit, and Back out of the game fetches it', async (t) => {
    const {server, page, cash} = await openLobby(t, ACCOUNTS.creditPlayer);
    const before = cash();
    await choose(page, 'PT Slots');
    // A trial click waits until the button could be pressed but does not press it, so the amount
    // is typed only when the form is ready.
    await button(page, 'Start Game').click({trial: true});
    await enter(field(page, 'Amount'), '20');
    await choose(page, 'Start Game');
    await game(page).getByText('Spin for').click();
    // The same gain of 18 as for the cash player: 20 put in, 38 in the game after one spin.
    await game(page).getByText('Credit MYR 38.00').waitFor();
    // Quit Game is not pressed here; leaving the screen alone has to bring the credit back.
    await page.goBack();
    await arrives(page, 'C_GamePre');
    await sees(page, `Credit Points：${money(before + 18)}`);
    await choose(page, 'Back');
    await sees(page, `Credit Points ${money(before + 18)}`);
    // Comparing the whole list also proves that there was just one logout, although two screens
    // were left.
    assert.deepEqual(sentTo(server, LOGOUT), [{UserCode: ACCOUNTS.creditPlayer.Code, PlatformCode: 'PTS'}]);
  });
});
