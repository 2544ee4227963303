import type { Route } from '@playwright/test';
import { JOIN_STATUS_CODES } from '../protocol/lobbyValues';
import { controlOf } from './control';
import { homeTab, mayRestart, waitForMessage } from './pageHelpers';
import { payByBank } from './payByBank';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

/** Longer than any test. */
const NEVER_MS = 600_000;
/** After this time, a search without an opponent ends. */
const SEARCH_MS = 60_000;

/** Ids of battles in the lobby. */
const DUEL = 101;
const EXPENSIVE_DUEL = 107;
const FOUR_PLAYERS = 110;
/** ₹10 of its fee of ₹40 can be paid with discount credits. */
const WITH_CREDITS = 130;
const INSTANT_CONTEST = 151;

const tapBattle = (page: Page, battleId: number) => page.getByTestId(`battle ${battleId}`).getByRole('button').click();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Opens the lobby. No opponent joins a search, unless a test changes that. */
async function openLobby(page: Page) {
  const { userId } = await signIn(page);
  // Cash games require the player's location.
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 12.97, longitude: 77.59 });
  const control = controlOf(page.request);
  await control.run('searchSettings', { guestMs: [NEVER_MS, NEVER_MS] });
  await page.goto('/');
  const countRequests = async (endpoint: string) =>
    (await control.requests()).filter(({ path }) => path.endsWith(endpoint)).length;
  return { userId, control, countRequests };
}

test('a search shows the rules once, joins once, asks before cancelling, and leads to the table', async ({ page }) => {
  const { userId, control, countRequests } = await openLobby(page);
  await tapBattle(page, DUEL);
  // Going back from the rules must not start the battle.
  await expect(page.getByRole('dialog', { name: 'How to Play' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Start Searching')).toBeHidden();
  expect(await countRequests('battleJoin')).toBe(0);
  await tapBattle(page, DUEL);
  const tableCode = page.waitForRequest(/GameTableScreen/);
  // An accidental second tap must not start anything else.
  await button(page, 'Start Searching').dblclick();
  await expect(page.getByText('Matching...')).toBeVisible();
  // The table's code loads during the search, so that a matched player does not wait for it.
  await tableCode;

  await page.goBack();
  await button(page, 'Cancel search').click();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Keep Searching')).toBeHidden();
  const refusal = 'Your match has already been found.';
  const body = {
    status: { success: false, errors: [] },
    data: { statusCode: JOIN_STATUS_CODES.MATCH_ABANDONED, message: refusal },
  };
  // For a request to leave, `MATCH_ABANDONED` means that it is too late.
  await control.run('answer', { path: '/api/casual/v3/battleLeave', userId, body });
  await button(page, 'Cancel search').click();
  const refused = waitForMessage(page, refusal);
  await button(page, 'Cancel').click();
  await refused;
  await expect(page.getByText('Matching...')).toBeVisible();
  await button(page, 'Cancel search').click();
  await button(page, 'Cancel').click();
  await expect(homeTab(page)).toBeVisible();
  expect(await control.run('readLobby', { userId })).toMatchObject({ state: 'idle' });
  expect([await countRequests('battleJoin'), await countRequests('battleLeave')]).toEqual([1, 2]);
  const startEvents = async () =>
    (await control.events()).filter(({ name }) => name === 'MPF_CASUAL_BATTLE_SEARCH_START');
  await expect.poll(startEvents).toHaveLength(1);

  await control.run('searchSettings', { guestMs: [500, 500] });
  const found = waitForMessage(page, 'Match found loading the game...');
  await tapBattle(page, DUEL);
  await found;
  await expect(page.getByText('Time Left')).toBeVisible();
  expect(await countRequests('battleJoin')).toBe(2);
});

test('after rotating the phone during a search, all of it is visible and the search continues', async ({ page }) => {
  const { userId, control, countRequests } = await openLobby(page);
  await control.run('answer', { path: '/api/casual/v3/battleJoin', userId, delayMs: 3_000 });
  const joinRequested = page.waitForRequest('**/battleJoin');
  await tapBattle(page, DUEL);
  await button(page, 'Start Searching').click();
  await joinRequested;
  // The server may not know about the search yet, so a reload could not return to it.
  expect(await mayRestart(page)).toBe(false);
  await expect(page.getByText('Matching...')).toBeVisible();
  // In a wide window, the app runs in a frame that looks like a phone.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(page.frameLocator('iframe.phone').getByText('Matching...')).toBeInViewport({ ratio: 1 });
  expect(await countRequests('battleJoin')).toBe(1);
});

test('a player without a match can search again or leave, and the next search starts afresh', async ({ page }) => {
  const { control, countRequests } = await openLobby(page);
  const timeOutMessage = page.getByText('Uh oh! No players found.');
  await tapBattle(page, DUEL);
  await button(page, 'Start Searching').click();
  await expect(page.getByText('Matching...')).toBeVisible();
  await control.run('moveClock', { offsetMs: SEARCH_MS });
  await button(page, 'Retry').click();
  await expect(timeOutMessage).toBeHidden();
  await expect(page.getByText('Matching...')).toBeVisible();
  await control.run('moveClock', { offsetMs: 2 * SEARCH_MS });
  await expect(timeOutMessage).toBeVisible();
  expect(await countRequests('battleJoin')).toBe(2);
  await page.keyboard.press('Escape');
  await expect(homeTab(page)).toBeVisible();
  await tapBattle(page, DUEL);
  await expect(page.getByText('Matching...')).toBeVisible();
  await expect(timeOutMessage).toBeHidden();
});

test('a player with a weak connection does not pay, and a search waits for a lost connection', async ({ page }) => {
  const { userId, control, countRequests } = await openLobby(page);
  // A running search warns of a lost connection and, for a battle that needs all its players, also of a slow one.
  await control.run('setTemplate', { id: FOUR_PLAYERS, needsEverybody: true });
  await page.reload();
  await tapBattle(page, FOUR_PLAYERS);
  await control.run('slowSocket', { kind: 'lobby', userId, holdPings: true });
  await button(page, 'Start Searching').click();
  await expect(page.getByText('Weak Internet Detected.')).toBeVisible();
  expect(await countRequests('battleJoin')).toBe(0);
  await button(page, 'Retry').click();
  // The app counts down while it tries to connect.
  await expect(page.getByText(/secs\.\.\./)).toBeVisible();
  await control.run('slowSocket', { kind: 'lobby', userId });
  await expect(page.getByText('Matching...')).toBeVisible();
  await expect.poll(() => countRequests('battleJoin')).toBe(1);

  await control.run('cutSocket', { kind: 'lobby', userId, refuseMs: NEVER_MS });
  await expect(page.getByText('You have a poor internet connection.')).toBeVisible();
  // Without `refuseMs`, the app can connect again.
  await control.run('cutSocket', { kind: 'lobby', userId });
  await expect(page.getByText('You have a poor internet connection.')).toBeHidden();
  await expect(page.getByText('Matching...')).toBeVisible();
});

test('a search that is cancelled, or that ends while the app is offline, leads back to the lobby', async ({ page }) => {
  const { userId, control, countRequests } = await openLobby(page);
  const holdNextJoin = () => new Promise<Route>((resolve) => void page.route('**/battleJoin', resolve, { times: 1 }));
  let join = holdNextJoin();
  await tapBattle(page, DUEL);
  await button(page, 'Start Searching').click();
  // Cancelling while the join request is pending must leave the player in no search.
  await join;
  await button(page, 'Cancel search').click();
  await button(page, 'Cancel').click();
  await (await join).continue();
  await expect(homeTab(page)).toBeVisible();
  expect(await countRequests('battleJoin')).toBe(1);
  expect(await control.run('readLobby', { userId })).toMatchObject({ state: 'idle' });

  join = holdNextJoin();
  const joined = page.waitForResponse('**/battleJoin');
  await tapBattle(page, DUEL);
  await join;
  await control.run('cutSocket', { kind: 'lobby', userId, refuseMs: NEVER_MS });
  await (await join).continue();
  await joined;
  await control.run('moveClock', { offsetMs: SEARCH_MS });
  await control.run('cutSocket', { kind: 'lobby', userId });
  await expect(page.getByText('No players found.')).toBeVisible();
  await button(page, 'Exit').click();
  await expect(homeTab(page)).toBeVisible();

  // When the search ends, the question whether to cancel it closes, too.
  join = holdNextJoin();
  await tapBattle(page, DUEL);
  await button(page, 'Cancel search').click();
  await expect(button(page, 'Keep Searching')).toBeVisible();
  const leaves = await countRequests('battleLeave');
  await (await join).fulfill({ status: 429, json: { status: { success: false } } });
  await expect(homeTab(page)).toBeVisible();
  // A server that is too busy may have started the search all the same, so the app leaves it.
  await expect.poll(() => countRequests('battleLeave')).toBe(leaves + 1);
  await expect(button(page, 'Keep Searching')).toBeHidden();
});

test('a player who cancels during a pending join and closes the app is not in a search after the next start', async ({
  page,
}) => {
  const { userId, control, countRequests } = await openLobby(page);
  const state = async () => (await control.run('readLobby', { userId })).state;
  const join = new Promise<Route>((resolve) => void page.route('**/battleJoin', resolve, { times: 1 }));
  await tapBattle(page, DUEL);
  await button(page, 'Start Searching').click();
  const joinBody = (await join).request().postDataJSON();
  await button(page, 'Cancel search').click();
  await button(page, 'Cancel').click();
  await expect(page.getByLabel('Leaving the search')).toBeVisible();
  await page.goto('about:blank');
  // The request reaches the server only after the app was closed.
  await page.request.post('/api/casual/v3/battleJoin', { data: joinBody });
  expect(await state()).toBe('searching');
  await page.goto('/');
  await expect.poll(state).toBe('idle');
  // The search also times out after a minute, so make sure that the app has cancelled it.
  expect(await countRequests('battleLeave')).toBe(1);
});

test('the use of discount credits is confirmed, and a battle starts automatically once the missing cash is added', async ({
  page,
}) => {
  const { countRequests } = await openLobby(page);
  await tapBattle(page, WITH_CREDITS);
  await expect(page.getByText('₹10 Saved! with Discount Credits')).toBeVisible();
  await expect(page.getByText('₹30')).toBeVisible();
  await button(page, 'Play Now').click();
  const joined = page.waitForRequest('**/battleJoin');
  await button(page, 'Start Searching').click();
  await joined;
  await button(page, 'Cancel search').click();
  await button(page, 'Cancel').click();

  await tapBattle(page, EXPENSIVE_DUEL);
  await expect(page.getByText('Insufficient Balance')).toBeVisible();
  const addMissingCash = page.getByRole('button', { name: /^Add ₹\d+$/ });
  const amount = (await addMissingCash.textContent())?.replace('Add ', '') ?? '';
  await addMissingCash.click();
  await button(page, `Pay ${amount}`).click();
  await page.getByRole('radio', { name: 'Google Pay' }).click();
  await page.getByText(`Pay ${amount} via Google Pay`).click();
  await page
    .frameLocator('iframe[title=Payment]')
    .getByRole('button', { name: `Pay ${amount}` })
    .click();
  await expect(page.getByText('Matching...')).toBeVisible();
  await expect.poll(() => countRequests('battleJoin')).toBe(2);
});

test('a battle is joined only on the terms the player saw, or a message says what has changed', async ({ page }) => {
  const { userId, control } = await openLobby(page);
  const tile = page.getByTestId(`battle ${DUEL}`);
  // A tap right after the message is ignored, because the player cannot have read it yet.
  const waitUntilRead = () => page.waitForTimeout(1_100);
  await tapBattle(page, DUEL);
  await expect(button(page, 'Start Searching')).toBeVisible();
  await control.run('setTemplate', { id: DUEL, fee: 50 });
  const feeMessage = waitForMessage(page, 'The entry fee has changed to ₹50. Tap again to play.');
  await button(page, 'Start Searching').click();
  await feeMessage;
  await expect(tile).toContainText('₹50');
  expect(await control.run('readLobby', { userId })).toMatchObject({ state: 'idle' });

  const prizeMessage = waitForMessage(page, 'The prize has changed to ₹8. Tap again to play.');
  const lowerPrize = async (route: Route) => {
    await control.run('setTemplate', { id: DUEL, prizes: [8] });
    await route.continue();
  };
  await page.route('**/battleJoin', lowerPrize, { times: 1 });
  await waitUntilRead();
  await tapBattle(page, DUEL);
  await prizeMessage;
  await expect(tile).toContainText('₹8');
  expect(await control.run('readLobby', { userId })).toMatchObject({ state: 'idle' });

  // The player is told about the new fee before being asked for money.
  await control.run('setTemplate', { id: DUEL, fee: 5_000 });
  const secondFeeMessage = waitForMessage(page, 'The entry fee has changed to ₹5000. Tap again to play.');
  await waitUntilRead();
  await tapBattle(page, DUEL);
  await secondFeeMessage;
  await expect(tile).toContainText('₹5000');
  await waitUntilRead();
  await tapBattle(page, DUEL);
  await expect(page.getByText('Insufficient Balance')).toBeVisible();
});

test("a player whose match is found on a bank's page can go to the table, and then learns how the payment ended", async ({
  page,
}) => {
  const { run } = controlOf(page.request);
  // Lets players return to the lobby while the app searches.
  await run('changeConfig', { name: 'vevo_app_config', changes: { minimizeInstantContestMatchmaking: true } });
  // The search must not end when the clock is moved for an opponent to join.
  await run('setTemplate', { id: INSTANT_CONTEST, searchSeconds: 2 * (NEVER_MS / 1_000) });
  const { userId } = await openLobby(page);
  await run('matchSettings', { userId, settings: { arrivalMs: NEVER_MS } });
  await tapBattle(page, INSTANT_CONTEST);
  await button(page, 'Start Searching').click();
  await button(page, 'Back to the lobby').click();
  await page.getByRole('button', { name: /^Add Cash, / }).click();
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await payByBank(page);
  await expect(page.locator('iframe[title=Payment]')).toBeVisible();
  // An opponent joins.
  await run('moveClock', { offsetMs: NEVER_MS });
  await expect(page.getByText('Your game has begun')).toBeVisible();
  await button(page, 'Play').click();
  await expect(page.getByText('Time Left')).toBeVisible();
  const messageShown = waitForMessage(page, 'Your payment of ₹100 has failed');
  await button(page, 'Leave the game').click();
  await button(page, 'Leave the game').last().click();
  await messageShown;
});
