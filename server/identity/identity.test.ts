import type { Account } from '../accounts/accounts';
import { moneyRefusal } from '../accounts/moneyRefusal';
import { startTestServer } from '../testServer';
import { isAdult } from './documents';

/** The numbers by which the app knows the status of a step, and the heading above the steps. */
const NOT_DONE = 0;
const IN_REVIEW = 2;
const VERIFIED = 4;
const REJECTED = 5;
const HEADING = {
  nothingDone: 10001,
  panInReview: 10002,
  panFailed: 10003,
  oneStepLeft: 10004,
  bankInReview: 10005,
  verified: 10007,
};
const POLLS_TO_VERDICT = 3;

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

let players = 0;
function newPlayer() {
  players += 1;
  const player = server.signIn(`98111${String(players).padStart(5, '0')}`);
  /** Uploads a PAN card. The file's name decides what the server reads from it. */
  const uploadPan = (name: string, bytes: Uint8Array<ArrayBuffer> = new TextEncoder().encode('%PDF-1.7')) => {
    const body = new FormData();
    body.append('image', new File([bytes], name));
    return player.call('/api/kyc/extractDocDetails', { method: 'POST', body });
  };
  const lastVerdict = async ({ taskId }: { taskId: string }) => {
    for (let poll = 1; poll < POLLS_TO_VERDICT; poll++) await player.call(`/api/document/status?taskId=${taskId}`);
    return player.call(`/api/document/status?taskId=${taskId}`);
  };
  const verifyPan = async (changes: object = {}) =>
    player.post('/api/verify/pan', { ...(await uploadPan('card.pdf')).data, ...changes });
  /** Verifies the address with an Aadhaar card. `verdict` is what a tester chooses on the consent page. */
  const giveAadhaar = async (verdict: 'verified' | 'minor') => {
    const { data } = await player.post('/api/address/v1/aadhar/link-generate', { state: 'Karnataka' });
    const body = JSON.stringify({ key: data.link.split('/').at(-1), verdict });
    const headers = { 'Content-Type': 'application/json' };
    await fetch(new URL('/consent/give', data.link), { method: 'POST', headers, body });
    return player.post('/api/address/v1/aadhar/verify', { taskId: data.taskId });
  };
  /** Returns the status of PAN card, bank account and address, then the heading. */
  const kycSteps = async () => {
    const { documents, headingCode } = await player.call('/api/landing/kyc');
    return [...documents.map(({ status }: { status: number | null }) => status), headingCode];
  };
  return { ...player, uploadPan, lastVerdict, verifyPan, giveAadhaar, kycSteps };
}

/** The KYC steps send an account to `/api/verify/bank`, the withdrawal screen to `/api/wallet/verify/bank`. */
const BANK = { name: ' Asha Rao ', accountNumber: '123456787890', ifsc: 'SBIN0001234' };
/** The last digits decide the result of the check. */
const ACCOUNT_IN_REVIEW = { ...BANK, accountNumber: '123456780002' };
const REJECTED_ACCOUNT = { ...BANK, accountNumber: '123456780005' };

test('a verified PAN card and bank account lift the block, and allow withdrawals to that account', async () => {
  const player = newPlayer();
  server.world.control.run('setUser', { userId: player.userId, blockedFlows: ['withdraw'], unblockedBy: 'kyc' });
  expect(await player.kycSteps()).toEqual([null, null, null, HEADING.nothingDone]);
  expect(await player.lastVerdict(await player.verifyPan())).toEqual({ status: VERIFIED });
  expect(await player.kycSteps()).toEqual([VERIFIED, null, null, HEADING.oneStepLeft]);
  const started = await player.post('/api/verify/bank', BANK);
  expect(await player.kycSteps()).toEqual([VERIFIED, IN_REVIEW, null, HEADING.bankInReview]);
  expect(await player.lastVerdict(started)).toMatchObject({ status: VERIFIED });
  expect(await player.kycSteps()).toEqual([VERIFIED, VERIFIED, null, HEADING.verified]);
  const { data } = await player.call('/api/user/withdrawal/accounts');
  expect(data).toMatchObject({
    isWithdrawalBlocked: false,
    bankAccounts: [{ accountNumber: '123456787890', status: VERIFIED }],
  });
});

test.each([
  // The last letter of the number decides.
  ['is rejected', 'ABCDE1234R', [REJECTED, null, null, HEADING.panFailed]],
  ['needs a review by support', 'ABCDE1234W', [IN_REVIEW, null, null, HEADING.panInReview]],
  ['is still being checked', 'ABCDE1234Z', [IN_REVIEW, null, null, HEADING.panInReview]],
])('the KYC steps show that a PAN card %s (%s)', async (_result, documentNumber, expected) => {
  const player = newPlayer();
  await player.lastVerdict(await player.verifyPan({ documentNumber }));
  expect(await player.kycSteps()).toEqual(expected);
});

test('a PAN card is accepted for one account only, and only from an adult who uploaded it', async () => {
  const [first, second] = [newPlayer(), newPlayer()];
  const { data } = await first.uploadPan('card.pdf');
  const refused = { success: false, remark: expect.any(String) };
  expect(await second.post('/api/verify/pan', data)).toEqual(refused);
  expect(await first.post('/api/verify/pan', { ...data, dob: '2020-01-01' })).toEqual(refused);
  const accepted = await first.post('/api/verify/pan', data);
  expect(accepted.success).toBe(true);
  expect(await first.post('/api/verify/pan', data)).toEqual(accepted);
  expect(await second.verifyPan({ documentNumber: data.documentNumber })).toEqual(refused);
});

test('a card read as a minor’s is never verified automatically, whatever date of birth is sent', async () => {
  const player = newPlayer();
  const { data } = await player.uploadPan('minor.pdf');
  expect(await player.post('/api/verify/pan', data)).toMatchObject({ success: false });
  const corrected = await player.post('/api/verify/pan', { ...data, dob: '1990-01-31' });
  expect(await player.lastVerdict(corrected)).toMatchObject({ status: IN_REVIEW });
  expect(await player.kycSteps()).toEqual([IN_REVIEW, null, null, HEADING.panInReview]);
});

type Player = ReturnType<typeof newPlayer>;

test.each<[string, (player: Player) => Promise<unknown>, (player: Player) => Promise<unknown>]>([
  [
    'PAN card',
    ({ uploadPan }) => uploadPan('minor.pdf'),
    async ({ lastVerdict, verifyPan }) => lastVerdict(await verifyPan()),
  ],
  ['Aadhaar card', ({ giveAadhaar }) => giveAadhaar('minor'), ({ giveAadhaar }) => giveAadhaar('verified')],
])("a minor's %s blocks deposits and paid games until such a card is verified", async (_card, showMinor, verify) => {
  const player = newPlayer();
  const { userId } = player;
  const blockedFlows = () => {
    const account = server.world.accounts.find(userId) as Account;
    const flows = ['join', 'deposit', 'withdraw'] as const;
    return flows.filter((flow) => moneyRefusal(server.world.places, account, flow)?.reason === 'blocked');
  };
  await showMinor(player);
  expect(blockedFlows()).toEqual(['join', 'deposit']);
  expect(await player.call('/api/user/blockStatus')).toMatchObject({ showJoinContestKyc: true });
  server.world.control.run('setUser', { userId, blockedFlows: ['deposit'], unblockedBy: 'support' });
  await verify(player);
  // Only support lifts its own block.
  expect(blockedFlows()).toEqual(['deposit']);
});

test('correcting the PAN number after a lost response returns the result for the new number', async () => {
  const player = newPlayer();
  const { data } = await player.uploadPan('card.pdf');
  const lost = await player.post('/api/verify/pan', { ...data, documentNumber: 'ABCDE1234R' });
  const corrected = await player.post('/api/verify/pan', data);
  expect(await player.lastVerdict(corrected)).toEqual({ status: VERIFIED });
  // The first check still finishes.
  expect(await player.lastVerdict(lost)).toMatchObject({ status: REJECTED });
  expect(await player.kycSteps()).toEqual([VERIFIED, null, null, HEADING.oneStepLeft]);
});

test('a player turns 18 at midnight in India', () => {
  const midnight = Date.parse('2026-12-17T00:00:00+05:30');
  expect([midnight - 1, midnight].map((now) => isAdult('2008-12-17', now))).toEqual([false, true]);
});

test('KYC shows the bank account in review once the PAN card is verified', async () => {
  const player = newPlayer();
  const kycStatus = async () => (await player.call('/api/user/hamburger')).data.kycStatus;
  await player.post('/api/wallet/verify/bank', ACCOUNT_IN_REVIEW);
  expect(await kycStatus()).toBe(NOT_DONE);
  await player.lastVerdict(await player.verifyPan());
  expect(await kycStatus()).toBe(IN_REVIEW);
});

test("an automatic check never overrules support's decision on the same card or account", async () => {
  const player = newPlayer();
  const decide = (document: 'pan' | 'bank', status: typeof VERIFIED | typeof REJECTED) =>
    server.world.control.run('decideDocument', { userId: player.userId, document, status });
  await player.lastVerdict(await player.verifyPan());
  decide('pan', REJECTED);
  // The new picture may be a better one, so support reviews the card again.
  await player.lastVerdict(await player.verifyPan());
  expect(await player.kycSteps()).toEqual([IN_REVIEW, null, null, HEADING.panInReview]);
  decide('pan', VERIFIED);

  await player.post('/api/wallet/verify/bank', ACCOUNT_IN_REVIEW);
  decide('bank', VERIFIED);
  expect(await player.post('/api/wallet/verify/bank', ACCOUNT_IN_REVIEW)).toMatchObject({ status: VERIFIED });
  const again = await player.post('/api/verify/bank', ACCOUNT_IN_REVIEW);
  expect(await player.kycSteps()).toEqual([VERIFIED, VERIFIED, null, HEADING.verified]);
  expect(await player.lastVerdict(again)).toMatchObject({ status: VERIFIED });
  decide('bank', REJECTED);
  expect(await player.lastVerdict(await player.post('/api/verify/bank', ACCOUNT_IN_REVIEW))).toMatchObject({
    status: REJECTED,
  });
  // Support has rejected the account under the old name, so it reviews the new one.
  const corrected = await player.post('/api/verify/bank', { ...ACCOUNT_IN_REVIEW, name: 'Asha M Rao' });
  expect(await player.lastVerdict(corrected)).toMatchObject({ status: IN_REVIEW });
});

test('correcting a rejected bank account replaces it', async () => {
  const player = newPlayer();
  await player.lastVerdict(await player.post('/api/verify/bank', REJECTED_ACCOUNT));
  const edited = { ...BANK, isEdit: true, oldAccountNumber: REJECTED_ACCOUNT.accountNumber, oldIfsc: BANK.ifsc };
  await player.lastVerdict(await player.post('/api/verify/bank', edited));
  expect(server.world.payouts.banksOf(player.userId)).toMatchObject([
    { accountNumber: '123456787890', name: 'Asha Rao' },
  ]);
});

test('a document of 10 MiB is accepted; a larger one or another type of file is refused', async () => {
  const { uploadPan } = newPlayer();
  const pdfOf = (bytes: number) => {
    const file = new Uint8Array(bytes);
    file.set(new TextEncoder().encode('%PDF-'));
    return file;
  };
  const maxBytes = 10 * 1024 * 1024;
  expect(await uploadPan('card.pdf', pdfOf(maxBytes))).toMatchObject({ success: true });
  expect(await uploadPan('card.pdf', pdfOf(maxBytes + 1))).toMatchObject({ success: false });
  expect(await uploadPan('card.gif', new TextEncoder().encode('GIF89a'))).toMatchObject({ success: false });
});
