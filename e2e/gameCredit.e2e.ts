/*
 * Checks that credit put into a game platform is neither lost from view nor paid back twice when
 * answers or the network fail. The same tests are registered for a cash and a credit player, 17 in
 * all: 13 that lose the answer of one path, and two more for each player. The app is driven
 * through the page, while the simulator's player tells where the money really is: his seat says
 * whether he is in a platform, and his history counts the transactions.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {RawAnswer} from '../simulator/controls';
import {playerOf, type Player} from '../simulator/games/Player';
import {BalanceType} from '../simulator/money/history';
import {ACCOUNTS} from '../simulator/world';
import {API_PATHS, type ApiPath} from '../src/core/network/apiPaths';
import {money, text} from './support/find';
import {withBrowser} from './support/phone';
import {arrives, choose, confirmAlert, isGone} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {press} from './support/watch';

const startPlatform = withBrowser();

/** What both kinds of player ask for from the tile to the lobby's Quit Game. */
const VISIT: ApiPath[] = [
  API_PATHS.API_GET_GAME_CURRENCY,
  API_PATHS.API_GAME_LOGIN,
  API_PATHS.API_GET_GAMELIST,
  API_PATHS.API_WALLET_QUERY,
  API_PATHS.API_GAME_LOGOUT_OTHER,
  API_PATHS.API_GAME_LOGOUT,
];

/**
 * The keys become part of the test titles. The cash player's bar names the currency, and his list
 * has one path more than VISIT.
 */
const LOBBIES = {
  'a cash player': {
    account: ACCOUNTS.player,
    preGame: 'gamePre',
    bar: '[MYR]AGPlaying',
    label: 'Cash MYR',
    paths: [...VISIT, API_PATHS.API_GET_GAME_PLAYING],
  },
  'a credit player': {
    account: ACCOUNTS.creditPlayer,
    preGame: 'C_GamePre',
    bar: '[AG] Playing',
    label: 'Credit Points',
    paths: VISIT,
  },
};

/** Puts the whole balance into the platform. */
async function enterGame(page: Page, preGame: string, player: Player) {
  await choose(page, 'AG');
  await arrives(page, preGame);
  // The seat is read from the simulator and not from the page, so the loop ends once the platform
  // has let the player in, even if the app never heard of it. When an earlier request fails, Start
  // Game is simply pressed again.
  while (!player.seat) {
    await choose(page, 'Start Game');
    await page.waitForTimeout(300);
  }
}

async function quitFromLobby(page: Page) {
  await choose(page, 'Quit Game');
  await confirmAlert(page, 'Are you sure to quit');
  // After a lost answer the overlay may already have gone.
  await page.waitForTimeout(300);
  await isGone(page.getByRole('progressbar'));
}

describe('credit in a game stays in sight, and comes back once', {concurrency: 3}, () => {
  for (const [who, {account, preGame, bar, label, paths}] of Object.entries(LOBBIES)) {
    async function openLobby(t: TestContext) {
      const {server, openPhone} = await startPlatform(t);
      const page = await openPhone(storedLogin(server, account));
      const player = playerOf(server.world, account);
      const {history} = player;
      // Both are taken before any step, as the figures that fetchBack compares with at the end.
      const [before, moves] = [history.balance(BalanceType.cash), history.transactions.length];
      const wholeBalance = text(page, `${label} ${money(before)}`);
      /** Cash is hidden until the user wants to see it, each time that the app starts. */
      const showMoney = async () => account === ACCOUNTS.player && (await press(page.getByRole('switch')));
      await showMoney();
      await wholeBalance.waitFor();

      async function fetchBack() {
        // An attempt whose answer is lost may leave the player seated, so quitting is repeated
        // until the platform has let him go.
        while (player.seat) await quitFromLobby(page);
        await isGone(text(page, bar));
        await press(tab(page, 'Me'));
        await press(tab(page, 'Games'));
        await wholeBalance.waitFor();
        // One transaction into the platform and one out of it. A third would mean that credit was
        // moved twice.
        assert.equal(history.transactions.length, moves + 2);
      }
      return {server, page, player, wholeBalance, showMoney, fetchBack};
    }

    for (const path of paths)
      test(`${who} loses an answer of ${path}`, async (t) => {
        const {server, page, player, wholeBalance, showMoney, fetchBack} = await openLobby(t);
        /** The platform does as it is asked. */
        const loseNext = () =>
          server.changeNext(path, () => {
            throw new RawAnswer(502, '');
          });
        loseNext();
        await enterGame(page, preGame, player);
        // Without the login's answer the app can't open the game, so Escape leads back to the
        // lobby. With any other path the game does open.
        if (path === API_PATHS.API_GAME_LOGIN) {
          await page.keyboard.press('Escape');
        } else {
          // Leaving would fetch the credit. An app that is ended can't.
          await arrives(page, 'game');
          loseNext();
          await page.reload();
          await showMoney();
        }
        await arrives(page, 'games');
        await text(page, bar).waitFor();
        // The credit is still in the platform, so the lobby must name the open game and must not
        // show the full balance.
        await isGone(wholeBalance);
        loseNext();
        await fetchBack();
      });

    test(`${who} walks out, and does not wait for the credit`, async (t) => {
      const {server, page, player, wholeBalance} = await openLobby(t);
      await enterGame(page, preGame, player);
      await arrives(page, 'game');
      // The first Escape leaves the game for the screen before it, the second leaves that for the
      // lobby. Neither step waits for the balance.
      for (const next of [preGame, 'games']) {
        await page.keyboard.press('Escape');
        await arrives(page, next);
      }
      await wholeBalance.waitFor();
      await isGone(text(page, bar));
      // Two screens were left, but the credit may be asked for only once.
      assert.equal(server.requestsTo(API_PATHS.API_GAME_LOGOUT).length, 1);
    });

    test(`${who} loses the network during the login`, async (t) => {
      const {server, page, player, wholeBalance, fetchBack} = await openLobby(t);
      server.changeNext(API_PATHS.API_GAME_LOGIN, async () => {
        // The phone goes offline before the answer is given, so the app can't ask anybody how the
        // login ended.
        await page.context().setOffline(true);
        throw new RawAnswer(502, '');
      });
      await enterGame(page, preGame, player);
      await page.keyboard.press('Escape');
      await arrives(page, 'games');
      // Still offline here: the bar has to come from what the app itself remembers of the login.
      await text(page, bar).waitFor();
      await isGone(wholeBalance);
      await page.context().setOffline(false);
      await fetchBack();
    });
  }
});
