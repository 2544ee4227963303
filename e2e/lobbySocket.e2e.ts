import { GAME_TYPE } from '../protocol/lobbyValues';
import { TEMPLATES } from '../server/matchmaking/templateList';
import { controlOf } from './control';
import { openMatch, takeSeat } from './matchTable';
import { homeTab } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

/** Longer than any test. */
const LONG_MS = 600_000;

async function openApp(page: Page) {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  const isOnline = async () => (await run('readLobby', { userId })).isOnline;
  await page.goto('/');
  await expect.poll(isOnline).toBe(true);
  return { userId, run, isOnline };
}

/** Joins a battle without using the app, which learns about the search and the match from the lobby socket. */
const join = (page: Page) =>
  page.request.post('/api/casual/v3/battleJoin', { data: { gameType: GAME_TYPE.BATTLE, id: TEMPLATES.duel5.id } });
/** A text that only the table shows. */
const tableText = (page: Page) => page.getByText('Time Left');

test('the player is taken to their match, even after a reload, until it is over', async ({ page }) => {
  const { userId, run } = await openApp(page);
  // An opponent joins at once.
  await run('searchSettings', { guestMs: [100, 100] });
  await run('matchSettings', {
    userId,
    settings: { turnMs: LONG_MS, extraTimeMs: 100, matchMs: 6 * LONG_MS, arrivalMs: LONG_MS },
  });
  await join(page);
  await expect(tableText(page)).toBeVisible();
  await page.reload();
  await expect(tableText(page)).toBeVisible();
  // The player misses one turn too many and is out of the match.
  const battleId = (await page.getByText(/^Game #/).innerText()).replace('Game #', '');
  await expect.poll(async () => (await run('readMatch', { battleId })).stage).toBe('running');
  await run('setMatch', { battleId, missedMoves: { [userId]: 2 }, turnOf: userId });
  await run('moveClock', { offsetMs: LONG_MS });
  await expect.poll(async () => (await run('readLobby', { userId })).state).toBe('idle');
  await page.reload();
  await expect(homeTab(page)).toBeVisible();
  await expect(tableText(page)).toBeHidden();
});

for (const minutes of [10, -10]) {
  test(`the match clock is right on a phone whose clock is ${minutes} minutes off`, async ({ page }) => {
    await page.clock.install({ time: Date.now() + minutes * 60_000 });
    const match = await openMatch(page, { players: 2 });
    await takeSeat(page, match.seatOf('green'));
    const clock = page.getByRole('timer', { name: /^\d\d:\d\d$/ });
    const error = async () => {
      const [minutes = 0, seconds = 0] = (await clock.getAttribute('aria-label'))?.split(':').map(Number) ?? [];
      return Math.abs(minutes * 60 + seconds - (await match.read()).clockLeftMs / 1_000);
    };
    await expect.poll(error).toBeLessThan(5);
  });
}

test('a session that expires during a match signs the player out only after it', async ({ page }) => {
  const { userId, run, isOnline } = await openApp(page);
  await run('searchSettings', { guestMs: [100, 100] });
  await run('matchSettings', { userId, settings: { turnMs: LONG_MS, matchMs: LONG_MS, arrivalMs: LONG_MS } });
  await join(page);
  await expect(tableText(page)).toBeVisible();
  await run('expireSessions', { userId });
  await expect.poll(isOnline).toBe(false);
  // Long enough for the app to notice the expired session.
  await page.waitForTimeout(4_000);
  await expect(tableText(page)).toBeVisible();
  // The first button opens a dialog, whose own button confirms.
  for (const which of ['first', 'last'] as const) {
    await page.getByRole('button', { name: 'Leave the game', exact: true })[which]().click();
  }
  await expect(page.getByTestId('get-started')).toBeVisible();
});

for (const place of ['on Home', 'in a search']) {
  test(`an expired session closes the lobby socket and signs out a player who is ${place}`, async ({ page }) => {
    const { userId, run, isOnline } = await openApp(page);
    if (place === 'in a search') {
      await run('searchSettings', { guestMs: [LONG_MS, LONG_MS] });
      await join(page);
      await expect(page.getByText('Matching...')).toBeVisible();
    }
    await run('expireSessions', { userId });
    await expect(page.getByTestId('get-started')).toBeVisible();
    await expect.poll(isOnline).toBe(false);
  });
}
