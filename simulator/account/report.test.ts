/*
 * Starts one simulator for the file and compares two sources of the same report, the encrypted API
 * answer and the plain page, for four ready-made accounts.
 */
import type {UserReport} from '../../src/core/store/userRecord';
import {decrypt} from '../cipher';
import {startServer, type Simulator} from '../server';
import {ACCOUNTS} from '../world';

let simulator: Simulator;
beforeAll(async () => (simulator = await startServer({})));
afterAll(() => simulator.close());

test('the report page shows each user the figures of their own "my" tab', async () => {
  const turnovers = new Set<unknown>();
  for (const account of [ACCOUNTS.player, ACCOUNTS.member, ACCOUNTS.agent, ACCOUNTS.subAgent]) {
    const {token} = simulator.world.signIn(account);
    const device = {'Content-Type': 'application/json', AccessCode: 'KESTOV', DeviceOsType: '1', Appversion: '1.0.0'};
    const headers = {...device, Authorization: `Bearer ${token}`};
    const summary = await fetch(`${simulator.url}/api/account/Home/GetUserReport`, {method: 'POST', headers});
    const {Data} = (await summary.json()) as {Data: string};
    // `Data` is encrypted text, which becomes JSON after `decrypt`.
    const {UserReport: report} = JSON.parse(decrypt(Data)) as {UserReport: UserReport};
    const page = await fetch(`${simulator.url}/pages/visitor`, {headers: {token}});
    // The page may carry further fields; those of the report must agree.
    expect(await page.json()).toMatchObject(report);
    turnovers.add(report.FightAmount);
  }
  // Four distinct turnovers prove that the figures depend on the account. If both sources gave
  // everybody one fixed report, the loop alone would still pass.
  expect(turnovers.size).toBe(4);
});
