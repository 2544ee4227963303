import { startTestServer } from '../testServer';
import { isAdult } from './documents';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

let players = 0;
function newPlayer() {
  players += 1;
  const player = server.signIn(`98111${String(players).padStart(5, '0')}`);
  const upload = (name: string, bytes: Uint8Array<ArrayBuffer> = new TextEncoder().encode('%PDF-1.7')) => {
    const body = new FormData();
    body.append('image', new File([bytes], name));
    return player.call('/api/kyc/extractDocDetails', { method: 'POST', body });
  };
  const lastVerdict = async ({ taskId }: { taskId: string }) => {
    for (let poll = 1; poll < 3; poll++) await player.call(`/api/document/status?taskId=${taskId}`);
    return player.call(`/api/document/status?taskId=${taskId}`);
  };
  const verifyPan = async (changes: object = {}) =>
    player.post('/api/verify/pan', { ...(await upload('card.pdf')).data, ...changes });
  const steps = async () => {
    const { documents, headingCode } = await player.call('/api/landing/kyc');
    return [...documents.map(({ status }: { status: number | null }) => status), headingCode];
  };
  return { ...player, upload, lastVerdict, verifyPan, steps };
}

const BANK = { name: ' Asha Rao ', accountNumber: '123456787890', ifsc: 'SBIN0001234' };

test('a verified PAN card and bank account lift the block, and allow withdrawals to that account', async () => {
  const player = newPlayer();
  server.world.control.run('setUser', { userId: player.userId, blockedFlows: ['withdraw'], unblockedBy: 'kyc' });
  expect(await player.steps()).toEqual([null, null, null, 10001]);
  expect(await player.lastVerdict(await player.verifyPan())).toEqual({ status: 4 });
  expect(await player.steps()).toEqual([4, null, null, 10004]);
  const started = await player.post('/api/verify/bank', BANK);
  expect(await player.steps()).toEqual([4, 2, null, 10005]);
  expect(await player.lastVerdict(started)).toMatchObject({ status: 4 });
  expect(await player.steps()).toEqual([4, 4, null, 10007]);
  const { data } = await player.call('/api/user/withdrawal/accounts');
  expect(data).toMatchObject({
    isWithdrawalBlocked: false,
    bankAccounts: [{ accountNumber: '123456787890', status: 4 }],
  });
});

test.each([
  ['ABCDE1234R', [5, null, null, 10003]],
  ['ABCDE1234W', [2, null, null, 10002]],
  ['ABCDE1234Z', [2, null, null, 10002]],
])('the KYC steps show the result for the PAN number %s', async (documentNumber, expected) => {
  const player = newPlayer();
  await player.lastVerdict(await player.verifyPan({ documentNumber }));
  expect(await player.steps()).toEqual(expected);
});

test('a PAN card is accepted for one account only, and only from an adult who uploaded it', async () => {
  const [first, second] = [newPlayer(), newPlayer()];
  const { data } = await first.upload('card.pdf');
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
  const { data } = await player.upload('minor.pdf');
  expect(await player.post('/api/verify/pan', data)).toMatchObject({ success: false });
  const corrected = await player.post('/api/verify/pan', { ...data, dob: '1990-01-31' });
  expect(await player.lastVerdict(corrected)).toMatchObject({ status: 2 });
  expect(await player.steps()).toEqual([2, null, null, 10002]);
});

test('correcting the PAN number after a lost response returns the result for the new number', async () => {
  const player = newPlayer();
  const { data } = await player.upload('card.pdf');
  const lost = await player.post('/api/verify/pan', { ...data, documentNumber: 'ABCDE1234R' });
  const corrected = await player.post('/api/verify/pan', data);
  expect(await player.lastVerdict(corrected)).toEqual({ status: 4 });
  // The first check still finishes.
  expect(await player.lastVerdict(lost)).toMatchObject({ status: 5 });
  expect(await player.steps()).toEqual([4, null, null, 10004]);
});

test('a player turns 18 at midnight in India', () => {
  const midnight = Date.parse('2026-12-17T00:00:00+05:30');
  expect([midnight - 1, midnight].map((now) => isAdult('2008-12-17', now))).toEqual([false, true]);
});

test('KYC shows the bank account in review once the PAN card is verified', async () => {
  const player = newPlayer();
  const kycStatus = async () => (await player.call('/api/user/hamburger')).data.kycStatus;
  await player.post('/api/wallet/verify/bank', { ...BANK, accountNumber: '123456780002' });
  expect(await kycStatus()).toBe(0);
  await player.lastVerdict(await player.verifyPan());
  expect(await kycStatus()).toBe(2);
});

test("support's decision stays in force when the same card or account is submitted again", async () => {
  const player = newPlayer();
  const decide = (document: 'pan' | 'bank', status: 4 | 5) =>
    server.world.control.run('decideDocument', { userId: player.userId, document, status });
  await player.lastVerdict(await player.verifyPan());
  decide('pan', 5);
  // The new picture may be a better one, so support reviews the card again.
  await player.lastVerdict(await player.verifyPan());
  expect(await player.steps()).toEqual([2, null, null, 10002]);
  decide('pan', 4);

  const inReview = { ...BANK, accountNumber: '123456780002' };
  await player.post('/api/wallet/verify/bank', inReview);
  decide('bank', 4);
  expect(await player.post('/api/wallet/verify/bank', inReview)).toMatchObject({ status: 4 });
  const again = await player.post('/api/verify/bank', inReview);
  expect(await player.steps()).toEqual([4, 4, null, 10007]);
  expect(await player.lastVerdict(again)).toMatchObject({ status: 4 });
  decide('bank', 5);
  expect(await player.lastVerdict(await player.post('/api/verify/bank', inReview))).toMatchObject({ status: 5 });
  const corrected = await player.post('/api/verify/bank', { ...inReview, name: 'Asha M Rao' });
  expect(await player.lastVerdict(corrected)).toMatchObject({ status: 2 });
});

test('correcting an account in review does not add a second one', async () => {
  const player = newPlayer();
  await player.lastVerdict(await player.post('/api/verify/bank', { ...BANK, accountNumber: '123456780005' }));
  const edited = { ...BANK, isEdit: true, oldAccountNumber: '123456780005', oldIfsc: BANK.ifsc };
  await player.lastVerdict(await player.post('/api/verify/bank', edited));
  expect(server.world.payouts.banksOf(player.userId)).toMatchObject([
    { accountNumber: '123456787890', name: 'Asha Rao' },
  ]);
});

test('a document of 10 MiB is accepted; a larger one or another type of file is refused', async () => {
  const { upload } = newPlayer();
  const sized = (bytes: number) => {
    const file = new Uint8Array(bytes);
    file.set(new TextEncoder().encode('%PDF-'));
    return file;
  };
  const maxBytes = 10 * 1024 * 1024;
  expect(await upload('card.pdf', sized(maxBytes))).toMatchObject({ success: true });
  expect(await upload('card.pdf', sized(maxBytes + 1))).toMatchObject({ success: false });
  expect(await upload('card.gif', new TextEncoder().encode('GIF89a'))).toMatchObject({ success: false });
});
