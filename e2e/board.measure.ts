import type { CDPSession } from '@playwright/test';
import { boardOf, cellOf, openMatch, takeSeat } from './matchTable';
import { type Page, test } from './test';

/**
 * How evenly a slow phone draws while the die rolls and a pawn walks, next to a page that does nothing. What moves is drawn
 * beside the page's own work: the screen shows what a player sees, the page how soon it can answer a touch.
 */

const SLOWDOWN = 4;
/** The hardest case: a phone slower still, with four players. At most 1 % of its frames may come late. */
const HARDEST = { slowdown: 6, players: 4 } as const;
const ROUNDS = 5;
const MOVE_MS = 1_400;
const FRAME_MS = 1_000 / 60;
/** The width of the figures' names. */
const LABEL = 44;

interface Course {
  /** Milliseconds between two frames of the page. */
  frames: number[];
  /** How many pictures the screen was due, and how many of them it did not get. */
  pictures: { due: number; missing: number };
  /** Milliseconds of each task that kept the page busy for 50 or more. */
  longTasks: number[];
}

interface Point {
  x: number;
  y: number;
}

interface TraceEvent {
  name: string;
  /** Microseconds. */
  ts: number;
}

/** A picture may be drawn early or late within its time, so they are counted rather than timed one by one. */
function picturesIn(times: number[]): Course['pictures'] {
  const due = Math.round((Math.max(...times) - Math.min(...times)) / FRAME_MS) + 1;
  return { due, missing: Math.max(0, due - times.length) };
}

/** What happens in the given time after a touch. To look for what is touched would be work of the page as well. */
async function measure(page: Page, durationMs: number, touched?: Point): Promise<Course> {
  const browser = page.context().browser();
  if (touched) await browser?.startTracing(page, { categories: ['viz'] });
  const course = page.evaluate(
    (ms) =>
      new Promise<Omit<Course, 'pictures'>>((resolve) => {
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
  if (!touched) return { ...(await course), pictures: { due: 0, missing: 0 } };
  await page.touchscreen.tap(touched.x, touched.y);
  const ofPage = await course;
  const trace = JSON.parse(String(await browser?.stopTracing())) as { traceEvents: TraceEvent[] };
  const shown = trace.traceEvents.filter(({ name }) => name === 'Display::DrawAndSwap').map(({ ts }) => ts / 1000);
  return { ...ofPage, pictures: picturesIn(shown) };
}

async function middleOfDie(page: Page): Promise<Point> {
  const box = await page.getByRole('button', { name: 'Roll the die' }).boundingBox();
  if (!box) throw new Error('No die');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

async function middleOfPawn(page: Page, pawnId: string): Promise<Point> {
  const [column = 0, row = 0] = await cellOf(page, pawnId);
  const { x, y, cell } = await boardOf(page);
  return { x: x + (column + 0.5) * cell, y: y + (row + 0.5) * cell };
}

const share = (values: number[], part: number) =>
  [...values].sort((one, other) => one - other)[Math.min(values.length - 1, Math.floor(part * values.length))] ?? 0;

const partOf = (part: number, whole: number) => `${part} of ${whole}`.padStart(12);
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

function print(label: string, courses: Course[]) {
  const frames = courses.flatMap((course) => course.frames);
  const pictures = courses.map((course) => course.pictures);
  const missing = partOf(sum(pictures.map((one) => one.missing)), sum(pictures.map((one) => one.due)));
  const late = partOf(frames.filter((duration) => duration > 25).length, frames.length);
  const longTasks = courses.flatMap((course) => course.longTasks);
  const ms = (value: number) => `${value.toFixed(1)} ms`.padStart(9);
  const intervals = [0.5, 0.95, 1].map((part) => ms(share(frames, part))).join('');
  const longest = longTasks.length ? `longest task ${Math.max(...longTasks).toFixed(0)} ms` : 'no task of 50 ms';
  console.log(`${label.padEnd(LABEL)}${missing}${late}${intervals}   ${longest}`);
}

async function playRounds(page: Page, slowdown: number, players: 2 | 4 = 2) {
  const phone: CDPSession = await page.context().newCDPSession(page);
  const match = await openMatch(page, players);
  const green = match.seatOf('green');
  await takeSeat(page, green);
  // Players come from the lobby, where the emojis have been unpacked meanwhile.
  await page.getByRole('button', { name: 'Send an emoji' }).waitFor();
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const courses: Record<'rolls' | 'walks', Course[]> = { rolls: [], walks: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    await match.arrange(green, { g1: 2, g2: 20, b1: 30, b2: 33 }, 5);
    await page.getByRole('button', { name: 'Roll the die' }).waitFor();
    courses.rolls.push(await measure(page, MOVE_MS, await middleOfDie(page)));
    courses.walks.push(await measure(page, MOVE_MS, await middleOfPawn(page, 'g1')));
  }
  return courses;
}

test('figures', async ({ page, context }) => {
  test.setTimeout(240_000);
  const empty = await context.newPage();
  const phone = await context.newCDPSession(empty);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const idle = await measure(empty, ROUNDS * MOVE_MS);
  await empty.close();

  const slow = await playRounds(page, SLOWDOWN);
  const hardest = await playRounds(page, HARDEST.slowdown, HARDEST.players);
  const normal = await playRounds(page, 1);
  const columns = ['on screen', 'of the page'].map((name) => name.padStart(12)).join('');
  console.log(`${'Late:'.padEnd(LABEL)}${columns}   median     95 %  longest`);
  console.log(`${SLOWDOWN} times slower:`);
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
