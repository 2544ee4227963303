import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { test } from './test';
import { UnwatchedBrowser } from './unwatchedBrowser';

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
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  /** What a closed page had still asked for is not carried by a real line any more. */
  const free = async () => {
    while (freeAt > performance.now()) await pause(freeAt - performance.now());
  };
  return { url, free, close: () => server.close() };
}

/** Notes when the first picture comes that has what is waited for. */
const noteWhenShown = (wanted: string) => `
  const look = () => {
    if (document.querySelector('${wanted}')) window.usableAt = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);`;

/** Makes the visitor somebody whom the app knows, on a page without the app. */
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

const middle = (times: number[]) => Math.round(times.toSorted((one, other) => one - other)[times.length >> 1] ?? 0);

for (const line of LINES) {
  test(`the app opens over ${line.name}`, async ({ browser, baseURL }) => {
    const { url, free, close } = await slowLineTo(new URL(baseURL ?? ''), line);
    const times = { login: [] as number[], home: [] as number[], again: [] as number[] };
    const unwatched = await UnwatchedBrowser.of(browser);
    /** Milliseconds from the request of the page. */
    const open = async (visitor: string, wanted: string) => {
      await free();
      return unwatched.read<number>(visitor, url, {
        slowdown: SLOWDOWN,
        before: noteWhenShown(wanted),
        value: 'window.usableAt',
      });
    };
    for (let visit = 0; visit < VISITS; visit++) {
      const stranger = await unwatched.newVisitor();
      times.login.push(await open(stranger, LOGIN));
      await unwatched.forget(stranger);
      const player = await unwatched.newVisitor();
      await unwatched.read(player, `${url}/closed.html`, { value: SIGN_IN });
      times.home.push(await open(player, HOME));
      times.again.push(await open(player, HOME));
      await unwatched.forget(player);
    }
    for (const [what, limit] of Object.entries(line.limits)) {
      const taken = middle(times[what as keyof typeof times]);
      console.log(`${line.name}, ${what}:`.padEnd(34), `${taken} ms`, limit ? `(limit ${limit})` : '');
    }
    close();
  });
}
