import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { signIn } from './signIn';
import { type Page, test } from './test';

/** How soon the app can be used on a phone four times slower, on two lines: signed out, signed in, and at a second visit. */

const SLOWDOWN = 4;
const VISITS = 3;
const LINES = [
  { name: '9 Mbit/s', bytesPerMs: 1_125, delayMs: 0, limits: { login: 1_300, home: 1_500, again: 900 } },
  {
    name: '1.6 Mbit/s, 150 ms',
    bytesPerMs: 200,
    delayMs: 150,
    limits: { login: 3_000, home: 4_500, again: undefined },
  },
] as const;
type Line = (typeof LINES)[number];

const LOGIN = '[role=heading]';
/** The first battle. */
const HOME = '[role=button][aria-label^="Play for"]';

/** Passes on what comes, no faster than the line. All connections share it, as on a phone. */
async function slowLineTo(target: URL, { bytesPerMs, delayMs }: Line) {
  let freeAt = 0;
  const carry = async (from: Socket, to: Socket) => {
    for await (const bytes of from) {
      freeAt = Math.max(freeAt, performance.now()) + bytes.length / bytesPerMs;
      await pause(freeAt - performance.now());
      to.write(bytes);
    }
    to.end();
  };
  const server = createServer(async (phone) => {
    await pause(delayMs);
    const there = connect(Number(target.port), target.hostname);
    // Either side may hang up first.
    for (const [from, to] of [
      [phone, there],
      [there, phone],
    ] as const)
      carry(from, to).catch(() => to.destroy());
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return { url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close() };
}

/** Milliseconds from the request of the page to the first picture that has what is waited for. */
async function open(page: Page, url: string, wanted: string): Promise<number> {
  await page.addInitScript((selector) => {
    const look = () => {
      if (document.querySelector(selector)) Object.assign(window, { usableAt: performance.now() });
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, wanted);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.goto(url);
  const usableAt = await page.waitForFunction(() => (window as { usableAt?: number }).usableAt, null, { polling: 100 });
  return Number(await usableAt.jsonValue());
}

const middle = (times: number[]) => Math.round(times.toSorted((one, other) => one - other)[times.length >> 1] ?? 0);

for (const line of LINES) {
  test(`the app opens over ${line.name}`, async ({ browser, baseURL }) => {
    const { url, close } = await slowLineTo(new URL(baseURL ?? ''), line);
    const times = { login: [] as number[], home: [] as number[], again: [] as number[] };
    for (let visit = 0; visit < VISITS; visit++) {
      const stranger = await browser.newPage();
      times.login.push(await open(stranger, url, LOGIN));
      await stranger.close();
      const context = await browser.newContext({ baseURL: url });
      const page = await context.newPage();
      await signIn(page);
      times.home.push(await open(page, url, HOME));
      times.again.push(await open(await context.newPage(), url, HOME));
      await context.close();
    }
    for (const [what, limit] of Object.entries(line.limits)) {
      const taken = middle(times[what as keyof typeof times]);
      console.log(`${line.name}, ${what}:`.padEnd(34), `${taken} ms`, limit ? `(limit ${limit})` : '');
    }
    close();
  });
}
