import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { test } from './test';
import { UnwatchedBrowser } from './unwatchedBrowser';

/**
 * Measures how soon a slow phone can use the app over two connections: until the login for a new user (`login`), until
 * Home for a player (`home`), and until Home on the player's second visit (`again`), when the browser's cache is
 * filled.
 */

const CPU_SLOWDOWN = 4;
/** Each result is the median of this many measurements. */
const REPETITIONS = 3;
/** `delayMs` is the time it takes to open a connection. The `limits`, in ms, are only printed beside the results. */
const CONNECTIONS = [
  { name: '9 Mbit/s', bytesPerMs: 1_125, delayMs: 0, limits: { login: 1_300, home: 1_500, again: 900 } },
  {
    name: '1.6 Mbit/s, 150 ms',
    bytesPerMs: 200,
    delayMs: 150,
    limits: { login: 3_000, home: 4_500, again: undefined },
  },
] as const;
type Connection = (typeof CONNECTIONS)[number];

/** Selectors of what makes the screen usable: the heading of the login, and the first battle on Home. */
const LOGIN = '[role=heading]';
const HOME = '[role=button][aria-label^="Play for"]';

/** Starts a proxy that is as slow as this connection. All requests share its bandwidth, as on a phone. */
async function startSlowProxy(target: URL, { bytesPerMs, delayMs }: Connection) {
  /** When all data so far will have been transferred. */
  let idleAt = 0;
  const forward = async (from: Socket, to: Socket) => {
    for await (const bytes of from) {
      idleAt = Math.max(idleAt, performance.now()) + bytes.length / bytesPerMs;
      await pause(idleAt - performance.now());
      to.write(bytes);
    }
    to.end();
  };
  const server = createServer(async (client) => {
    await pause(delayMs);
    const upstream = connect(Number(target.port), target.hostname);
    // Either side may close its connection first. Forwarding to it then fails.
    for (const [from, to] of [
      [client, upstream],
      [upstream, client],
    ] as const)
      forward(from, to).catch(() => to.destroy());
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  /** Waits until the proxy is idle: it still transfers data for closed pages, which a real connection would not. */
  const waitUntilIdle = async () => {
    while (idleAt > performance.now()) await pause(idleAt - performance.now());
  };
  return { url, waitUntilIdle, close: () => server.close() };
}

/** Returns a script that records the time of the first frame with this element. */
const recordWhenShown = (selector: string) => `
  const look = () => {
    if (document.querySelector('${selector}')) window.usableAt = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);`;

/** Signs the visitor in, and returns the user's id. Returns nothing until a page without the app has opened. */
const SIGN_IN = `(async () => {
  if (location.pathname !== '/closed.html') return;
  const mobile = '9' + Math.random().toFixed(9).slice(2);
  const post = async (url, body) => {
    const headers = { 'content-type': 'application/json' };
    return (await fetch(url, { method: 'POST', headers, body: JSON.stringify(body) })).json();
  };
  await post('/api/auth/v4/getOTP', { mobile, verificationChannel: '2' });
  const messages = await (await fetch('/sms/messages')).json();
  const otp = messages.find(({ to }) => to === mobile).text.slice(0, 4);
  const { data } = await post('/api/auth/validateOTP', { phone: mobile, otp });
  localStorage.setItem('preferences:USER_ID', data.userId);
  return data.userId;
})()`;

const median = (times: number[]) => Math.round(times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0);

for (const connection of CONNECTIONS) {
  test(`the app opens over ${connection.name}`, async ({ browser, baseURL }) => {
    const { url, waitUntilIdle, close } = await startSlowProxy(new URL(baseURL ?? ''), connection);
    const times = { login: [] as number[], home: [] as number[], again: [] as number[] };
    // Playwright slows down the pages that it watches.
    const unwatched = await UnwatchedBrowser.of(browser);
    /** Returns the milliseconds from the page's request until it can be used. */
    const open = async (visitor: string, selector: string) => {
      await waitUntilIdle();
      return unwatched.openAndRead<number>(visitor, url, {
        cpuSlowdown: CPU_SLOWDOWN,
        initScript: recordWhenShown(selector),
        expression: 'window.usableAt',
      });
    };
    for (let repetition = 0; repetition < REPETITIONS; repetition++) {
      const newUser = await unwatched.newVisitor();
      times.login.push(await open(newUser, LOGIN));
      await unwatched.removeVisitor(newUser);
      const player = await unwatched.newVisitor();
      await unwatched.openAndRead(player, `${url}/closed.html`, { expression: SIGN_IN });
      times.home.push(await open(player, HOME));
      times.again.push(await open(player, HOME));
      await unwatched.removeVisitor(player);
    }
    for (const [measurement, limit] of Object.entries(connection.limits)) {
      const duration = median(times[measurement as keyof typeof times]);
      console.log(`${connection.name}, ${measurement}:`.padEnd(34), `${duration} ms`, limit ? `(limit ${limit})` : '');
    }
    close();
  });
}
