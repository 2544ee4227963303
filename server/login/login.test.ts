/*
 * Tests signing in over real HTTP, against a server that is started for each test and closed after
 * it. The tests play the app and the phone at once: they ask for a code, read it from the SMS
 * inbox and send it back. What a client cannot do, such as moving the clock or locking a number,
 * goes through the control routes.
 */
import type { AddressInfo } from 'node:net';
import { startServer } from '../startServer';
import { DEMO_CODE } from './referrals';

let address: string;
let stop: () => void;

beforeEach(async () => {
  // Port 0 lets the system pick a free port, which is why the address has to be read back from the
  // listening server.
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  stop = () => http.close();
});
// The arrow function is needed: `stop` has no value yet when this line registers the hook.
afterEach(() => stop());

/**
 * Returns the session cookie without its attributes, so that it can be passed to the next call. It
 * is empty if the reply started no session, which shows that a refused sign-in left nothing
 * behind.
 */
async function post(path: string, body: object, cookie = '') {
  const headers = { 'Content-Type': 'application/json', Cookie: cookie };
  const reply = await fetch(address + path, { method: 'POST', headers, body: JSON.stringify(body) });
  const { status, data } = await reply.json();
  const session = reply.headers.getSetCookie().find((header) => header.startsWith('connect.sid'));
  return { httpStatus: reply.status, error: status?.errors[0], data, cookie: session?.split(';')[0] ?? '' };
}

/** The error code by which the app recognises a locked number. */
const LOGIN_LOCKED = 103;
const mobile = '9876543210';
const askForCode = () => post('/api/auth/v4/getOTP', { mobile });
const signIn = (otp: string) => post('/api/auth/validateOTP', { phone: mobile, otp });
const control = (command: string, body: object) =>
  fetch(`${address}/control/${command}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  }).then((reply) => reply.json());

/**
 * Relies on the inbox listing the newest message first, and on the text of the message beginning
 * with a code of four digits.
 */
async function codeFromInbox(): Promise<string> {
  const [newest] = await (await fetch(`${address}/sms/messages`)).json();
  return newest.text.slice(0, 4);
}
const wrongCodeFor = (code: string) => (code === '1111' ? '2222' : '1111');

test('a code works for one sign-in; the number counts as new while a referral code can still be entered', async () => {
  await askForCode();
  const first = await codeFromInbox();
  expect(await signIn(first)).toMatchObject({ httpStatus: 200, data: { mobile, isNewToBrand: true } });
  expect(await signIn(first)).toMatchObject({ httpStatus: 400, cookie: '' });
  // The first response may have been lost.
  await askForCode();
  expect((await signIn(await codeFromInbox())).data.isNewToBrand).toBe(true);
  await control('moveClock', { offsetMs: 2 * 3_600_000 });
  await askForCode();
  expect((await signIn(await codeFromInbox())).data.isNewToBrand).toBe(false);
});

test('a code expires after three wrong attempts, or after its lifetime', async () => {
  await askForCode();
  const code = await codeFromInbox();
  // Each wrong code uses up one of three tries. The third deletes the code, so that even the
  // correct one is refused below.
  expect((await signIn(wrongCodeFor(code))).error.message).toBe('Wrong code. You have 2 tries left.');
  await signIn(wrongCodeFor(code));
  await signIn(wrongCodeFor(code));
  expect((await signIn(code)).httpStatus).toBe(400);

  await askForCode();
  // Six minutes are longer than the five for which a code is valid.
  await control('moveClock', { offsetMs: 6 * 60_000 });
  expect((await signIn(await codeFromInbox())).httpStatus).toBe(400);
});

test('the sixth unused code within ten minutes is refused', async () => {
  await askForCode();
  await askForCode();
  await signIn(await codeFromInbox());
  // Two codes were requested and one was used, which leaves one that counts. These four raise the
  // number to five, the limit, so the next request is refused.
  for (let unused = 1; unused < 5; unused += 1) expect((await askForCode()).httpStatus).toBe(200);
  expect((await askForCode()).error.message).toBe('Too many codes requested. Please try again in 10 min.');
});

test('a locked number gets no code and cannot sign in', async () => {
  await askForCode();
  await control('lockNumber', { mobile, locked: true });
  expect((await askForCode()).error.code).toBe(LOGIN_LOCKED);
  // This code was sent before the lock and is still valid, so only the lock can be the reason for
  // the refusal.
  expect((await signIn(await codeFromInbox())).error.code).toBe(LOGIN_LOCKED);
});

test('one-tap sign-in accepts only profiles signed by the service, each of them once', async () => {
  const signedProfile = await (
    await fetch(`${address}/one-tap`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ mobile }),
    })
  ).json();
  const payload = Buffer.from(JSON.stringify({ mobile: '9000000000', at: Date.now() })).toString('base64url');
  // The first forgery has no signature at all. The second combines a genuine signature with
  // another payload, which the signature does not match.
  for (const forged of [{ phoneNumber: '+919876543210' }, { ...signedProfile, payload }]) {
    expect(await post('/api/auth/trueCaller', forged)).toMatchObject({ httpStatus: 400, cookie: '' });
  }
  expect((await post('/api/auth/trueCaller', signedProfile)).data.mobile).toBe(mobile);
  expect((await post('/api/auth/trueCaller', signedProfile)).httpStatus).toBe(400);
});

test('a user can attach a referral code only to their own account, only once, and never their own code', async () => {
  await askForCode();
  const { cookie, data } = await signIn(await codeFromInbox());
  const attach = (userId: number, referral_code: string) =>
    post('/api/auth/referralAttach', { phoneNumber: mobile, userId, referral_code }, cookie);
  expect((await attach(data.userId + 1, DEMO_CODE)).httpStatus).toBe(403);
  expect((await attach(data.userId, data.referralCode)).data.body.success).toBe(false);
  expect((await attach(data.userId, DEMO_CODE)).data.body.success).toBe(true);
  // Sent again because the response was lost.
  expect((await attach(data.userId, DEMO_CODE)).data.body.success).toBe(true);
  // This code belongs to another player and is valid in itself. It is refused only because the
  // account already has an inviter.
  const { referralCode } = await control('account', { mobile: '9000000001' });
  expect((await attach(data.userId, referralCode)).data.body.success).toBe(false);
  // The check refuses the code too, so that the app doesn't first accept it.
  const check = `${address}/api/validateReferralCode?referralcode=${referralCode}`;
  expect((await (await fetch(check, { headers: { Cookie: cookie } })).json()).status.success).toBe(false);
  // Without a session the same code passes, so the refusal above depends on who asks.
  expect((await (await fetch(check)).json()).status.success).toBe(true);
  expect((await control('account', { mobile })).invitedBy).toBe(DEMO_CODE);
});
