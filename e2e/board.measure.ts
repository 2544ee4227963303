import type { CDPSession } from '@playwright/test';
import { boardOf, cellOf, openMatch, takeSeat } from './matchTable';
import { type Page, test } from './test';

/**
 * Measures how smoothly a slow phone draws while the die rolls and a pawn walks, compared with an empty page.
 * Animations are drawn outside the page's main thread, so both are measured: the frames on screen, which the player
 * sees, and the frames of the page, which show how soon it can respond to a touch.
 */

const SLOWDOWN = 4;
/** The worst case: an even slower phone and four players. At most 1 % of its frames should be late. */
const HARDEST = { slowdown: 6, players: 4 } as const;
const ROUNDS = 5;
const MOVE_MS = 1_400;
const FRAME_MS = 1_000 / 60;
/** A frame that took longer counts as late. */
const LATE_MS = 1.5 * FRAME_MS;
/** Width of the column with the labels. */
const LABEL_WIDTH = 44;

interface Recording {
  /** Milliseconds between two frames of the page. */
  frames: number[];
  /** Frames that the screen should have shown, and how many of those were missing. */
  screenFrames: { due: number; missing: number };
  /** Durations in milliseconds of the tasks that blocked the page for 50 ms or more. */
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

/** Counts the frames instead of timing each one, because a frame may be drawn early or late within its slot. */
function countScreenFrames(times: number[]): Recording['screenFrames'] {
  const due = Math.round((Math.max(...times) - Math.min(...times)) / FRAME_MS) + 1;
  return { due, missing: Math.max(0, due - times.length) };
}

/** Records frames and long tasks after a touch. Takes a point, because finding the element would burden the page. */
async function measure(page: Page, durationMs: number, touched?: Point): Promise<Recording> {
  const browser = page.context().browser();
  if (touched) await browser?.startTracing(page, { categories: ['viz'] });
  const recording = page.evaluate(
    (ms) =>
      new Promise<Omit<Recording, 'screenFrames'>>((resolve) => {
        const frames: number[] = [];
        const longTasks: number[] = [];
        const observer = new PerformanceObserver((list) => {
          for (const { duration } of list.getEntries()) longTasks.push(duration);
        });
        observer.observe({ type: 'longtask' });
        const start = performance.now();
        let last = start;
        const onFrame = (now: number) => {
          if (now > last) frames.push(now - last);
          last = now;
          if (now - start < ms) requestAnimationFrame(onFrame);
          else resolve({ frames, longTasks });
        };
        requestAnimationFrame(onFrame);
      }),
    durationMs,
  );
  // Without a touch nothing changes, so no new frames are due on screen.
  if (!touched) return { ...(await recording), screenFrames: { due: 0, missing: 0 } };
  await page.touchscreen.tap(touched.x, touched.y);
  const ofPage = await recording;
  const trace = JSON.parse(String(await browser?.stopTracing())) as { traceEvents: TraceEvent[] };
  const shown = trace.traceEvents.filter(({ name }) => name === 'Display::DrawAndSwap').map(({ ts }) => ts / 1000);
  return { ...ofPage, screenFrames: countScreenFrames(shown) };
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

const percentile = (values: number[], part: number) =>
  [...values].sort((one, other) => one - other)[Math.min(values.length - 1, Math.floor(part * values.length))] ?? 0;

const partOf = (part: number, whole: number) => `${part} of ${whole}`.padStart(12);
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

function print(label: string, recordings: Recording[]) {
  const frames = recordings.flatMap((recording) => recording.frames);
  const screenFrames = recordings.map((recording) => recording.screenFrames);
  const missing = partOf(sum(screenFrames.map((one) => one.missing)), sum(screenFrames.map((one) => one.due)));
  const late = partOf(frames.filter((duration) => duration > LATE_MS).length, frames.length);
  const longTasks = recordings.flatMap((recording) => recording.longTasks);
  const ms = (value: number) => `${value.toFixed(1)} ms`.padStart(9);
  const intervals = [0.5, 0.95, 1].map((part) => ms(percentile(frames, part))).join('');
  const longest = longTasks.length ? `longest task ${Math.max(...longTasks).toFixed(0)} ms` : 'no task of 50 ms';
  console.log(`${label.padEnd(LABEL_WIDTH)}${missing}${late}${intervals}   ${longest}`);
}

async function playRounds(page: Page, slowdown: number, players: 2 | 4 = 2) {
  const phone: CDPSession = await page.context().newCDPSession(page);
  const match = await openMatch(page, { players });
  const green = match.seatOf('green');
  await takeSeat(page, green);
  // Wait until the emojis are unpacked: players come from the lobby, where that has already happened.
  await page.getByRole('button', { name: 'Send an emoji' }).waitFor();
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const recordings: Record<'rolls' | 'walks', Recording[]> = { rolls: [], walks: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    await match.giveTurn(green, { die: 5, pawns: { g1: 2, g2: 20, b1: 30, b2: 33 } });
    await page.getByRole('button', { name: 'Roll the die' }).waitFor();
    recordings.rolls.push(await measure(page, MOVE_MS, await middleOfDie(page)));
    recordings.walks.push(await measure(page, MOVE_MS, await middleOfPawn(page, 'g1')));
  }
  return recordings;
}

test('measures how smoothly the board is drawn', async ({ page, context }) => {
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
  console.log(`${'Late:'.padEnd(LABEL_WIDTH)}${columns}   median     95 %  longest`);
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
