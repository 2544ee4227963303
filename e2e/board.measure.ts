import type { CDPSession } from '@playwright/test';
import { cellOf, openMatch, rollDie, takeSeat, tapCell } from './matchTable';
import { type Page, test } from './test';

/** How evenly a slow phone's page is drawn while the die rolls and a pawn walks, next to a page that does nothing. */

const SLOWDOWN = 4;
/** The hardest case: a phone slower still, with four players. At most 1 % of its frames may come late. */
const HARDEST = { slowdown: 6, players: 4 } as const;
const ROUNDS = 5;
const MOVE_MS = 1_400;
/** The width of the figures' names. */
const LABEL = 44;

interface Course {
  /** Milliseconds between two frames. */
  frames: number[];
  /** Milliseconds of each task that kept the page busy for 50 or more. */
  longTasks: number[];
}

/** What the page does while `act` runs and for the given time. */
async function measure(page: Page, act: () => Promise<void>, durationMs: number): Promise<Course> {
  const course = page.evaluate(
    (ms) =>
      new Promise<Course>((resolve) => {
        const frames: number[] = [];
        const longTasks: number[] = [];
        const observer = new PerformanceObserver((list) => {
          for (const { duration } of list.getEntries()) longTasks.push(duration);
        });
        observer.observe({ type: 'longtask' });
        const start = performance.now();
        let last = start;
        const look = (now: number) => {
          if (now > last) frames.push(now - last);
          last = now;
          if (now - start < ms) requestAnimationFrame(look);
          else resolve({ frames, longTasks });
        };
        requestAnimationFrame(look);
      }),
    durationMs,
  );
  await act();
  return course;
}

const share = (values: number[], part: number) =>
  [...values].sort((one, other) => one - other)[Math.min(values.length - 1, Math.floor(part * values.length))] ?? 0;

function print(label: string, courses: Course[]) {
  const frames = courses.flatMap((course) => course.frames);
  const longTasks = courses.flatMap((course) => course.longTasks);
  const late = frames.filter((ms) => ms > 25).length;
  const ms = (value: number) => `${value.toFixed(1)} ms`.padStart(9);
  const intervals = [0.5, 0.95, 1].map((part) => ms(share(frames, part))).join('');
  const longest = longTasks.length ? `longest task ${Math.max(...longTasks).toFixed(0)} ms` : 'no task of 50 ms';
  console.log(`${label.padEnd(LABEL)}${intervals}   ${late} of ${frames.length} late, ${longest}`);
}

async function playRounds(page: Page, slowdown: number, players: 2 | 4 = 2) {
  const phone: CDPSession = await page.context().newCDPSession(page);
  const match = await openMatch(page, players);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const courses: Record<'rolls' | 'walks', Course[]> = { rolls: [], walks: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    await match.arrange(green, { g1: 2, g2: 20, b1: 30, b2: 33 }, 5);
    await page.getByRole('button', { name: 'Roll the die' }).waitFor();
    courses.rolls.push(await measure(page, () => rollDie(page), MOVE_MS));
    const cell = await cellOf(page, 'g1');
    courses.walks.push(await measure(page, () => tapCell(page, cell), MOVE_MS));
  }
  return courses;
}

test('figures', async ({ page, context }) => {
  test.setTimeout(240_000);
  const empty = await context.newPage();
  const phone = await context.newCDPSession(empty);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const idle = await measure(empty, async () => {}, ROUNDS * MOVE_MS);
  await empty.close();

  const slow = await playRounds(page, SLOWDOWN);
  const hardest = await playRounds(page, HARDEST.slowdown, HARDEST.players);
  const normal = await playRounds(page, 1);
  console.log(`${`Between two frames, ${SLOWDOWN} times slower:`.padEnd(LABEL)}   median     95 %  longest`);
  print('  an empty page', [idle]);
  print('  while the die rolls', slow.rolls);
  print('  while a pawn walks', slow.walks);
  console.log(`${HARDEST.slowdown} times slower, ${HARDEST.players} players:`);
  print('  while the die rolls', hardest.rolls);
  print('  while a pawn walks', hardest.walks);
  console.log('At normal speed:');
  print('  while the die rolls', normal.rolls);
  print('  while a pawn walks', normal.walks);
});
