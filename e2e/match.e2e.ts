import { controlOf } from './control';
import { home } from './home';
import { boardOf, cellOf, openMatch, openSeat, rollDie, takeSeat, tapCell } from './matchTable';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

test('each window has its own colour at the bottom, and a pawn on the same cell', async ({ page, browser }) => {
  const match = await openMatch(page, 4);
  const yellow = match.seatOf('yellow');
  const other = await (await browser.newContext()).newPage();
  await takeSeat(page, match.seatOf('green'));
  await takeSeat(other, yellow);
  await match.arrange(yellow, { y1: 16, r1: 45 }, 1);
  // The board is turned by a quarter between the two.
  await expect.poll(() => cellOf(other, 'y1')).toEqual([6, 11]);
  await expect.poll(() => cellOf(other, 'r1')).toEqual([9, 6]);
  await page.bringToFront();
  await expect.poll(() => cellOf(page, 'r1')).toEqual([8, 9]);
  await expect.poll(() => cellOf(page, 'y1')).toEqual([3, 6]);
});

/** Follows pawns frame by frame, until all have moved and stand still. */
function watchPawns(page: Page, pawnIds: string[]) {
  return page.evaluate(
    (ids) =>
      new Promise<{ at: number; places: string[] }[]>((resolve) => {
        const pawns = ids.map((id) => document.querySelector(`[data-testid="pawn ${id}"]`));
        const steps: { at: number; places: string[] }[] = [];
        const look = (at: number) => {
          const places = pawns.map((pawn) => {
            const { x = 0, y = 0 } = pawn?.getBoundingClientRect() ?? {};
            return `${Math.round(x)},${Math.round(y)}`;
          });
          const last = steps.at(-1);
          if (!last || last.places.join() !== places.join()) steps.push({ at, places });
          else if (places.every((place, pawn) => place !== steps[0]?.places[pawn]) && at - last.at > 500)
            return resolve(steps);
          requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
    pawnIds,
  );
}

test('a pawn hops over the cells between, 200 ms each, and the server hears of one roll and one pick', async ({
  page,
}) => {
  const match = await openMatch(page, 2);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.arrange(green, { g1: 2 }, 3);
  await rollDie(page);
  await expect(page.getByLabel('Rolled 3')).toBeVisible();
  const ringTurns = page.getByTestId('pawn g1').evaluate((pawn) =>
    pawn.getAnimations({ subtree: true }).some((turning) => {
      const ring = (turning.effect as KeyframeEffect).target;
      const lookAt = (ms: number) => {
        turning.currentTime = ms;
        return ring && getComputedStyle(ring).transform;
      };
      return lookAt(0) !== lookAt(500);
    }),
  );
  expect(await ringTurns).toBe(true);
  // A busy machine leaves out frames: so the walk is caught as it begins, and looked at where each hop should end.
  const walk = page.getByTestId('pawn g1').evaluate(
    (pawn) =>
      new Promise<{ x: number; y: number }[]>((resolve) => {
        const look = () => {
          const [hops] = pawn.getAnimations();
          if (!hops) return requestAnimationFrame(look);
          const corners = [0, 200, 400, 600].map((ms) => {
            hops.currentTime = ms;
            const { x, y } = pawn.getBoundingClientRect();
            return { x, y };
          });
          resolve(corners);
        };
        look();
      }),
  );
  await tapCell(page, await cellOf(page, 'g1'));
  const corners = await walk;
  await expect.poll(() => cellOf(page, 'g1')).toEqual([6, 9]);
  const { x, y, cell } = await boardOf(page);
  const cells = corners.map((corner) => [Math.round((corner.x - x) / cell), Math.round((corner.y - y) / cell)]);
  expect(cells).toEqual([
    [6, 12],
    [6, 11],
    [6, 10],
    [6, 9],
  ]);
  expect(await match.heardFrom(green)).toEqual(['roll', 'pick']);
});

test('captured pawns leave when the other has landed, also two at once', async ({ page }) => {
  const match = await openMatch(page, 4);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.arrange(green, { g1: 3, b1: 7, r1: 7 }, 4);
  await rollDie(page);
  await expect(page.getByLabel('Rolled 4')).toBeVisible();
  const walk = watchPawns(page, ['g1', 'b1', 'r1']);
  await tapCell(page, await cellOf(page, 'g1'));
  const steps = await walk;
  const goal = steps.at(-1)?.places[0];
  const landed = steps.find(({ places }) => places[0] === goal)?.at ?? 0;
  const left = steps.find(({ places }) => places[1] !== steps[0]?.places[1] || places[2] !== steps[0]?.places[2])?.at;
  expect(left).toBeGreaterThanOrEqual(landed);
  expect(await cellOf(page, 'b1')).toEqual([8, 1]);
  expect(await cellOf(page, 'r1')).toEqual([13, 8]);
});

test('a line cut between roll and pick costs nothing', async ({ page }) => {
  const match = await openMatch(page, 2);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.arrange(green, { g1: 3 }, 2);
  await rollDie(page);
  await expect(page.getByLabel('Rolled 2')).toBeVisible();
  await match.cut(green);
  await tapCell(page, await cellOf(page, 'g1'));
  await expect.poll(() => match.heardFrom(green)).toEqual(['roll', 'pick']);
});

test('a tap picks a pawn 1.1 cells away, but none 1.3 cells away', async ({ page }) => {
  const match = await openMatch(page, 2);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.arrange(green, { g1: 3, g2: 73, g3: 73, g4: 73 }, 2);
  await rollDie(page);
  await expect(page.getByLabel('Rolled 2')).toBeVisible();
  const cell = await cellOf(page, 'g1');
  await tapCell(page, cell, 1.3);
  await tapCell(page, cell, 1.1);
  await expect.poll(() => match.heardFrom(green)).toEqual(['roll', 'pick']);
});

test('auto-roll outlives a reload and rolls by itself', async ({ page }) => {
  const match = await openMatch(page, 2);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  const autoRoll = page.getByRole('switch', { name: 'Auto roll' });
  await autoRoll.click();
  await expect(autoRoll).toBeChecked();
  await page.reload();
  await expect(autoRoll).toBeChecked();
  await match.arrange(green, { g1: 3 }, 5);
  await expect.poll(() => match.heardFrom(green)).toEqual(['roll']);
});

test('pings, clocks and scores leave the board alone', async ({ page }) => {
  const match = await openMatch(page, 2);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await match.arrange(green, { g1: 3 }, 5);
  await expect.poll(() => cellOf(page, 'g1')).toEqual([6, 11]);
  // The pawns settle a second after a new table: by the page's own timers, which a busy machine holds up together.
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
  await match.score(green, 5);
  expect(await changes).toBe(0);
});

test('"Play again" counts as another table, after which the beginner\'s tips end', async ({ page }) => {
  const match = await openMatch(page, 2, { matchMs: 500, turnMs: 500, extraTimeMs: 100, botDelayMs: [10, 20] });
  await takeSeat(page, match.seatOf('green'));
  await page.getByRole('button', { name: 'Play again' }).click();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('game:TIPS_SHOWN_COUNT'))).toBe('1');
});

test('a match that has been paid for takes the place of one without a fee', async ({ page }) => {
  const match = await openMatch(page, 2);
  await takeSeat(page, match.seatOf('green'));
  await expect(page.getByLabel('Board')).toBeVisible();
  const prize = page.getByText('₹9', { exact: true });
  await expect(prize).toBeHidden();
  await controlOf(page.request).run('searchSettings', { guestMs: [0, 0] });
  await page.request.post('/api/casual/v3/battleJoin', { data: { gameType: 1, id: 101, promoCode: '' } });
  await expect(prize).toBeVisible();
  await expect(page.getByLabel('Board')).toBeVisible();
});

test('a table whose line is dead can be left; the server hears of it, and gets the log', async ({ page }) => {
  const { userId } = await signIn(page);
  const match = await openMatch(page, 2, {}, [userId]);
  await openSeat(page, match.seatOf('green'));
  await match.arrange(match.seatOf('green'), {}, 1);
  const control = controlOf(page.request);
  await control.run('cutSocket', { kind: 'table', userId, refuseMs: 600_000 });
  await expect(page.getByRole('alert')).toContainText('No Network');
  await page.getByRole('button', { name: 'Leave the game' }).click();
  await page.getByRole('button', { name: 'Leave the game' }).last().click();
  await expect(home(page)).toBeVisible();
  await expect.poll(async () => (await match.read()).stage).toBe('over');
  await expect.poll(async () => (await control.run('readGameLogs', { userId })).length).toBe(1);
});

for (const [kind, width, height, lower] of [
  ['wide', 1366, 650, 500],
  ['phone-shaped', 412, 892, 740],
] as const) {
  test(`a ${kind} window shows the whole table, also when it gets lower in the middle of the match`, async ({
    page,
  }) => {
    const { userId } = await signIn(page);
    const match = await openMatch(page, 2, {}, [userId]);
    const green = match.seatOf('green');
    await page.setViewportSize({ width, height });
    const app = kind === 'wide' ? page.frameLocator('iframe.phone') : page;
    await openSeat(page, green, app);
    const die = app.getByRole('button', { name: 'Roll the die' });
    await match.arrange(green, { g1: 2 }, 3);
    await expect(die).toBeInViewport({ ratio: 1 });
    await page.setViewportSize({ width, height: lower });
    await expect(die).toBeInViewport({ ratio: 1 });
    await die.click();
    await expect.poll(() => match.heardFrom(green)).toContain('roll');
  });
}
