import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { test } from './test';
import { UnwatchedBrowser } from './unwatchedBrowser';

/** Measures how soon a slow phone can use the app over two connections: signed out, signed in and on a second visit. */

const SLOWDOWN = 4;
const VISITS = 3;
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

const LOGIN = '[role=heading]';
/** The first battle. */
const HOME = '[role=button][aria-label^="Play for"]';

/** Starts a proxy that limits the speed. All connections share its bandwidth, as on a phone. */
async function startSlowProxy(target: URL, { bytesPerMs, delayMs }: Connection) {
  let freeAt = 0;
  const forward = async (from: Socket, to: Socket) => {
    for await (const bytes of from) {
      freeAt = Math.max(freeAt, performance.now()) + bytes.length / bytesPerMs;
      await pause(freeAt - performance.now());
      to.write(bytes);
    }
    to.end();
  };
  const server = createServer(async (client) => {
    await pause(delayMs);
    const upstream = connect(Number(target.port), target.hostname);
    // Either side may close its connection first.
    for (const [from, to] of [
      [client, upstream],
      [upstream, client],
    ] as const)
      forward(from, to).catch(() => to.destroy());
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  /** Waits until the proxy is idle: it still transfers data for closed pages, which a real connection would not. */
  const free = async () => {
    while (freeAt > performance.now()) await pause(freeAt - performance.now());
  };
  return { url, free, close: () => server.close() };
}

/** Returns a script that records the time of the first frame with this element. */
const recordWhenShown = (wanted: string) => `
  const look = () => {
    if (document.querySelector('${wanted}')) window.usableAt = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);`;

/** Signs the visitor in, on a page that does not load the app. */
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

const median = (times: number[]) => Math.round(times.toSorted((one, other) => one - other)[times.length >> 1] ?? 0);

for (const connection of CONNECTIONS) {
  test(`the app opens over ${connection.name}`, async ({ browser, baseURL }) => {
    const { url, free, close } = await startSlowProxy(new URL(baseURL ?? ''), connection);
    const times = { login: [] as number[], home: [] as number[], again: [] as number[] };
    const unwatched = await UnwatchedBrowser.of(browser);
    /** Returns the milliseconds from the page's request until it can be used. */
    const open = async (visitor: string, wanted: string) => {
      await free();
      return unwatched.read<number>(visitor, url, {
        slowdown: SLOWDOWN,
        before: recordWhenShown(wanted),
        value: 'window.usableAt',
      });
    };
    for (let visit = 0; visit < VISITS; visit++) {
      const stranger = await unwatched.newVisitor();
      times.login.push(await open(stranger, LOGIN));
      await unwatched.removeVisitor(stranger);
      const player = await unwatched.newVisitor();
      await unwatched.read(player, `${url}/closed.html`, { value: SIGN_IN });
      times.home.push(await open(player, HOME));
      times.again.push(await open(player, HOME));
      await unwatched.removeVisitor(player);
    }
    for (const [what, limit] of Object.entries(connection.limits)) {
      const taken = median(times[what as keyof typeof times]);
      console.log(`${connection.name}, ${what}:`.padEnd(34), `${taken} ms`, limit ? `(limit ${limit})` : '');
    }
    close();
  });
}
