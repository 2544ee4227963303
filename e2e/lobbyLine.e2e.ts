import { controlOf } from './control';
import { home } from './home';
import { openMatch, takeSeat } from './matchTable';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

/** A duel for ₹5; the server's own players come to it. */
const DUEL = 101;

async function openApp(page: Page) {
  const { userId } = await signIn(page);
  const { run } = controlOf(page.request);
  const online = async () => (await run('readLobby', { userId })).isOnline;
  await page.goto('/');
  await expect.poll(online).toBe(true);
  return { userId, run, online };
}

const join = (page: Page) => page.request.post('/api/casual/v3/battleJoin', { data: { gameType: 1, id: DUEL } });

test('a match finds its player, also after a reload, until it is over', async ({ page }) => {
  const { userId, run } = await openApp(page);
  await run('searchSettings', { guestMs: [100, 100] });
  await run('matchSettings', { userId, settings: { matchMs: 6_000, turnMs: 1_000, extraTimeMs: 500 } });
  await join(page);
  await expect(page.getByText('Time Left')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Time Left')).toBeVisible();
  await expect.poll(async () => (await run('readLobby', { userId })).state, { timeout: 40_000 }).toBe('idle');
  await page.reload();
  await expect(home(page)).toBeVisible();
  await expect(page.getByText('Time Left')).toBeHidden();
});

for (const minutes of [10, -10]) {
  test(`the match clock is right on a phone whose clock is ${minutes} minutes off`, async ({ page }) => {
    await page.clock.install({ time: Date.now() + minutes * 60_000 });
    const match = await openMatch(page, 2, { matchMs: 240_000 });
    await takeSeat(page, match.seatOf('green'));
    await expect(page.getByRole('timer', { name: /^03:[45]\d$/ })).toBeVisible();
  });
}

test('an ended session closes the line and signs out', async ({ page }) => {
  const { userId, run, online } = await openApp(page);
  await run('expireSessions', { userId });
  await expect(page.getByTestId('get-started')).toBeVisible();
  expect(await online()).toBe(false);
});
