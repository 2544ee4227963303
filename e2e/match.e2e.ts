import { GAME_TYPE } from '../protocol/lobbyValues';
import { TEMPLATES } from '../server/matchmaking/templateList';
import { controlOf } from './control';
import { boardOf, cellOf, openMatch, openSeat, rollDie, seatUrl, takeSeat, tapCell } from './matchTable';
import { homeTab } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

// Pawns are named after their colour: "g1" is the first green one. A cell is [column, row], counted from the top left.

test('each player sees their own colour at the bottom, and the pawns on the same cells', async ({ page, browser }) => {
  const match = await openMatch(page, { players: 4 });
  const yellow = match.seatOf('yellow');
  const yellowPage = await (await browser.newContext()).newPage();
  await takeSeat(page, match.seatOf('green'));
  await takeSeat(yellowPage, yellow);
  await match.giveTurn(yellow, { die: 1, pawns: { y1: 16, r1: 45 } });
  // Yellow's board is rotated by 90° compared with green's.
  await expect.poll(() => cellOf(yellowPage, 'y1')).toEqual([6, 11]);
  await expect.poll(() => cellOf(yellowPage, 'r1')).toEqual([9, 6]);
  await page.bringToFront();
  await expect.poll(() => cellOf(page, 'r1')).toEqual([8, 9]);
  await expect.poll(() => cellOf(page, 'y1')).toEqual([3, 6]);
});

/** Returns each change of these pawns' positions and its time, once all of them have moved and come to rest. */
function watchPawns(page: Page, pawnIds: string[]) {
  return page.evaluate(
    (ids) =>
      new Promise<{ ms: number; places: string[] }[]>((resolve) => {
        const pawns = ids.map((id) => document.querySelector(`[data-testid="pawn ${id}"]`));
        const changes: { ms: number; places: string[] }[] = [];
        const onFrame = (ms: number) => {
          const places = pawns.map((pawn) => {
            const { x = 0, y = 0 } = pawn?.getBoundingClientRect() ?? {};
            return `${Math.round(x)},${Math.round(y)}`;
          });
          const last = changes.at(-1);
          if (!last || last.places.join() !== places.join()) changes.push({ ms, places });
          else if (places.every((place, pawn) => place !== changes[0]?.places[pawn]) && ms - last.ms > 500)
            return resolve(changes);
          requestAnimationFrame(onFrame);
        };
        requestAnimationFrame(onFrame);
      }),
    pawnIds,
  );
}

test('a finger that slides a little on the die still rolls it', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 3, pawns: { g1: 2 } });
  const die = await page.getByRole('button', { name: 'Roll the die' }).boundingBox();
  if (!die) throw new Error('No die');
  const y = die.y + die.height / 2;
  const x = Math.round(die.x + die.width / 2);
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  // More than once, because the code for this loads after the table.
  await expect(async () => {
    await touch('touchStart', [{ x, y }]);
    // Just too far for the browser itself.
    await touch('touchMove', [{ x: x + 16, y }]);
    await touch('touchEnd', []);
    await expect(page.getByLabel('Rolled 3')).toBeVisible({ timeout: 2_000 });
  }).toPass();
});

test('a pawn hops from cell to cell, 200 ms each, and the server receives one roll and one pick', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 3, pawns: { g1: 2 } });
  await rollDie(page);
  await expect(page.getByLabel('Rolled 3')).toBeVisible();
  // A ring turns around a pawn that can move.
  const ringTurns = page.getByTestId('pawn g1').evaluate((pawn) =>
    pawn.getAnimations({ subtree: true }).some((animation) => {
      const ring = (animation.effect as KeyframeEffect).target;
      const transformAt = (ms: number) => {
        animation.currentTime = ms;
        return ring && getComputedStyle(ring).transform;
      };
      return transformAt(0) !== transformAt(500);
    }),
  );
  expect(await ringTurns).toBe(true);
  // A busy machine drops frames. So catch the animation as it begins, and read the position at the end of each hop.
  const walk = page.getByTestId('pawn g1').evaluate(
    (pawn) =>
      new Promise<{ x: number; y: number }[]>((resolve) => {
        const onFrame = () => {
          const [hops] = pawn.getAnimations();
          if (!hops) return requestAnimationFrame(onFrame);
          const positions = [0, 200, 400, 600].map((ms) => {
            hops.currentTime = ms;
            const { x, y } = pawn.getBoundingClientRect();
            return { x, y };
          });
          resolve(positions);
        };
        onFrame();
      }),
  );
  await tapCell(page, await cellOf(page, 'g1'));
  const positions = await walk;
  await expect.poll(() => cellOf(page, 'g1')).toEqual([6, 9]);
  const { x, y, cell } = await boardOf(page);
  const cells = positions.map((pawn) => [Math.round((pawn.x - x) / cell), Math.round((pawn.y - y) / cell)]);
  expect(cells).toEqual([
    [6, 12],
    [6, 11],
    [6, 10],
    [6, 9],
  ]);
  expect(await match.turnLogOf(green)).toEqual(['roll', 'pick']);
});

test('a captured pawn leaves only after the capturing pawn has landed', async ({ page }) => {
  const match = await openMatch(page, { players: 4 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 4, pawns: { g1: 3, b1: 7 } });
  await rollDie(page);
  await expect(page.getByLabel('Rolled 4')).toBeVisible();
  const walk = watchPawns(page, ['g1', 'b1']);
  await tapCell(page, await cellOf(page, 'g1'));
  const changes = await walk;
  const [before = [], after = []] = [changes[0]?.places, changes.at(-1)?.places];
  const landedMs = changes.find(({ places: [g1] }) => g1 === after[0])?.ms ?? 0;
  const leftMs = changes.find(({ places: [, b1] }) => b1 !== before[1])?.ms;
  expect(leftMs).toBeGreaterThanOrEqual(landedMs);
  expect(await cellOf(page, 'b1')).toEqual([8, 1]);
});

test('a connection lost between roll and pick does not cost the player the move', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 2, pawns: { g1: 3 } });
  await rollDie(page);
  await expect(page.getByLabel('Rolled 2')).toBeVisible();
  await match.reconnect(green);
  await tapCell(page, await cellOf(page, 'g1'));
  await expect.poll(() => match.turnLogOf(green)).toEqual(['roll', 'pick']);
});

test('a tap picks a pawn 1.1 cells away, but not one 1.3 cells away', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  // Green's other pawns are in the centre (73), where they cannot be picked.
  await match.giveTurn(green, { die: 2, pawns: { g1: 3, g2: 73, g3: 73, g4: 73 } });
  await rollDie(page);
  await expect(page.getByLabel('Rolled 2')).toBeVisible();
  const cell = await cellOf(page, 'g1');
  await tapCell(page, cell, 1.3);
  // Long enough for a pick to reach the server.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(await match.turnLogOf(green)).toEqual(['roll']);
  await tapCell(page, cell, 1.1);
  await expect.poll(() => match.turnLogOf(green)).toEqual(['roll', 'pick']);
});

test('a double tap on the words "Tap here to roll the dice!" rolls once, and leaves the switch below them alone', async ({
  page,
}) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 2, pawns: { g1: 3 } });
  const hint = page.getByText('Tap here to roll the dice!');
  await expect(hint).toBeVisible();
  const { x = 0, y = 0, width = 0 } = (await hint.boundingBox()) ?? {};
  // Don't wait between them: on a busy machine, the second tap would be too late for a double tap.
  await Promise.all([1, 2].map(() => page.touchscreen.tap(x + width / 2, y)));
  await expect(page.getByLabel('Rolled 2')).toBeVisible();
  await expect(hint).toBeHidden();
  await expect(page.getByRole('switch', { name: 'Auto roll' })).not.toBeChecked();
  expect(await match.turnLogOf(green)).toEqual(['roll']);
});

test('auto-roll stays on after a reload and rolls the die automatically', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  const autoRoll = page.getByRole('switch', { name: 'Auto roll' });
  // With a key, because the tip that asks for the first roll covers the switch.
  await autoRoll.press('Enter');
  await expect(autoRoll).toBeChecked();
  await page.reload();
  await expect(autoRoll).toBeChecked();
  await match.giveTurn(green, { die: 5, pawns: { g1: 3 } });
  await expect.poll(() => match.turnLogOf(green)).toEqual(['roll']);
});

test('pings, clock updates and scores do not redraw the pawns', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.giveTurn(green, { die: 5, pawns: { g1: 3 } });
  await expect.poll(() => cellOf(page, 'g1')).toEqual([6, 11]);
  // The pawns settle a second after the table opens. Wait with a timer of the page: a busy machine delays both alike.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1_500)));
  const changes = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let seen = 0;
        const pawns = document.querySelector('[data-testid="pawn g1"]')?.parentElement;
        if (!pawns) return;
        new MutationObserver((records) => {
          seen += records.length;
        }).observe(pawns, { attributes: true, childList: true, subtree: true });
        setTimeout(() => resolve(seen), 3_500);
      }),
  );
  await match.sendScore(green, 5);
  expect(await changes).toBe(0);
});

test("a finished match counts towards the limit for the beginner's tips", async ({ page }) => {
  // This match is over in no time.
  const match = await openMatch(page, {
    players: 2,
    settings: { matchMs: 500, turnMs: 500, extraTimeMs: 100, botDelayMs: [10, 20] },
  });
  await signIn(page);
  await page.goto(await seatUrl(page, match.seatOf('green')));
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('game:TIPS_SHOWN_COUNT'))).toBe('1');
});

test('a paid match replaces one without a fee', async ({ page }) => {
  const match = await openMatch(page, { players: 2 });
  await takeSeat(page, match.seatOf('green'));
  await expect(page.getByLabel('Board', { exact: true })).toBeVisible();
  const prize = page.getByText(`₹${TEMPLATES.duel5.prizes[0]}`, { exact: true });
  await expect(prize).toBeHidden();
  await controlOf(page.request).run('searchSettings', { guestMs: [0, 0] });
  await page.request.post('/api/casual/v3/battleJoin', {
    data: { gameType: GAME_TYPE.BATTLE, id: TEMPLATES.duel5.id, promoCode: '' },
  });
  await expect(prize).toBeVisible();
  await expect(page.getByLabel('Board', { exact: true })).toBeVisible();
});

test('a table without a connection can be left; the server is notified and receives the log', async ({ page }) => {
  const { userId } = await signIn(page);
  const match = await openMatch(page, { players: 2, userIds: [userId] });
  await openSeat(page, match.seatOf('green'));
  await match.giveTurn(match.seatOf('green'), { die: 1 });
  const control = controlOf(page.request);
  await control.run('cutSocket', { kind: 'table', userId, refuseMs: 600_000 });
  await expect(page.getByRole('alert')).toContainText('No Network');
  await page.getByRole('button', { name: 'Leave the game' }).click();
  await page.getByRole('button', { name: 'Leave the game' }).last().click();
  await expect(homeTab(page)).toBeVisible();
  await expect.poll(async () => (await match.read()).stage).toBe('over');
  await expect.poll(async () => (await control.run('readGameLogs', { userId })).length).toBe(1);
});

for (const [kind, width, height, reducedHeight] of [
  ['wide', 1366, 650, 500],
  ['phone-shaped', 412, 892, 740],
] as const) {
  test(`a ${kind} window shows the whole table, even if its height shrinks during the match`, async ({ page }) => {
    const { userId } = await signIn(page);
    const match = await openMatch(page, { players: 2, userIds: [userId] });
    const green = match.seatOf('green');
    await page.setViewportSize({ width, height });
    const app = kind === 'wide' ? page.frameLocator('iframe.phone') : page;
    await openSeat(page, green, app);
    const die = app.getByRole('button', { name: 'Roll the die' });
    await match.giveTurn(green, { die: 3, pawns: { g1: 2 } });
    await expect(die).toBeInViewport({ ratio: 1 });
    await page.setViewportSize({ width, height: reducedHeight });
    await expect(die).toBeInViewport({ ratio: 1 });
    await die.click();
    await expect.poll(() => match.turnLogOf(green)).toContain('roll');
  });
}
