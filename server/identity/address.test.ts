import { locationBlock } from '../location/locationBlock';
import { startTestServer } from '../testServer';

// The numbers by which the app knows results, reasons and types of documents.
const IN_REVIEW = 2;
const VERIFIED = 4;
const REJECTED = 5;
const REASON = {
  usedByAnotherAccount: 115,
  bannedState: 452,
  notTheChosenState: 454,
  wrongNumber: 512,
  wrongDateOfBirth: 2002,
};
const AADHAAR = 4;
const VOTER_ID = 5;
const DRIVING_LICENCE = 6;

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

let players = 0;
function newPlayer() {
  players += 1;
  const player = server.signIn(`98222${String(players).padStart(5, '0')}`);
  /** Uploads both sides of a voter ID. The name of the front's file decides what the server reads from it. */
  const uploadVoterId = (front: string, state = 'Karnataka') => {
    const body = new FormData();
    for (const name of [front, 'back.pdf']) body.append('images', new File(['%PDF-1.7'], name));
    return player.call(`/api/address/v1/voter/extract?state=${encodeURIComponent(state)}`, { method: 'POST', body });
  };
  const addressStatus = async () => (await player.call('/api/address/status')).data;
  return { ...player, uploadVoterId, addressStatus };
}

test('an Aadhaar card is accepted only after its owner has consented on the page', async () => {
  const [player, other] = [newPlayer(), newPlayer()];
  const verify = async (by: typeof player, taskId: string) =>
    (await by.post('/api/address/v1/aadhar/verify', { taskId })).data;
  const { data } = await player.post('/api/address/v1/aadhar/link-generate', { state: 'Jammu & Kashmir' });
  expect(await verify(player, data.taskId)).toEqual({});
  const page = await fetch(data.link);
  // The app recognises the consent page, and the one after it, by these parts of the address.
  expect(page.url).toContain('oauth_partner/register');
  expect(page.url).not.toContain('callback');
  const key = new URL(page.url).searchParams.get('key');
  const headers = { 'Content-Type': 'application/json' };
  const body = JSON.stringify({ key, verdict: 'verified' });
  await fetch(new URL('/consent/give', page.url), { method: 'POST', headers, body });
  expect(await verify(other, data.taskId)).toEqual({});
  const verified = { status: VERIFIED, state: 'Jammu & Kashmir', aadharNumber: expect.stringMatching(/^\d{4}$/) };
  expect(await verify(player, data.taskId)).toEqual({ aadhar: expect.objectContaining(verified) });
  expect(await player.addressStatus()).toEqual({ aadhar: expect.objectContaining(verified), voter: {} });
  expect((await player.call('/api/user/session')).data.address).toMatchObject({ state: 'Jammu & Kashmir' });
});

test.each([
  ['front.pdf', {}, { status: VERIFIED, state: 'Karnataka' }],
  // The last digit of the number decides: 2 is reviewed, 5 rejected.
  ['front.pdf', { voterId: ' ABC1234562 ' }, { status: IN_REVIEW, voterId: 'ABC1234562' }],
  ['front.pdf', { voterId: 'ABC1234565' }, { status: REJECTED, reasonCode: REASON.wrongNumber }],
  // The player chose Karnataka. The server reads "banned.pdf" as a card from a state where cash games are banned, and
  // "other.pdf" as one from some other state. It goes by that reading, even if the app sends Karnataka again.
  [
    'banned.pdf',
    { state: 'Karnataka', extractedState: 'Karnataka' },
    { status: REJECTED, reasonCode: REASON.bannedState },
  ],
  ['other.pdf', { state: 'Karnataka' }, { status: REJECTED, reasonCode: REASON.notTheChosenState }],
  // The player accepts the state that was read.
  ['other.pdf', {}, { status: VERIFIED }],
])('a voter ID in "%s", confirmed with the changes %j, gets the result %j', async (front, changes, verdict) => {
  const player = newPlayer();
  const { data } = await player.uploadVoterId(front);
  const confirmedDetails = { ...data, extractedState: data.state, ...changes };
  expect((await player.post('/api/address/v1/voter/verify', confirmedDetails)).data).toMatchObject(verdict);
});

test("a voter ID proves the address of only one player, and later failed attempts don't remove the proof", async () => {
  const [player, other] = [newPlayer(), newPlayer()];
  const verify = async (by: typeof player, voterId: string) => {
    const { data } = await by.uploadVoterId('front.pdf');
    return (await by.post('/api/address/v1/voter/verify', { ...data, voterId })).data;
  };
  expect(await verify(player, 'XYZ1234567')).toMatchObject({ status: VERIFIED });
  expect(await verify(other, 'xyz 1234567')).toMatchObject({
    status: REJECTED,
    reasonCode: REASON.usedByAnotherAccount,
  });
  expect(await verify(player, 'XYZ1234565')).toMatchObject({ status: REJECTED, reasonCode: REASON.wrongNumber });
  expect((await player.addressStatus()).voter).toMatchObject({ status: VERIFIED, voterId: 'XYZ1234567' });
});

test('the app is given every state where playing for money is banned', async () => {
  const { bannedStates, coordinates } = await newPlayer().call('/files/app/zariViruzezeLocationConfig.json');
  const statesWithoutCashGames = Object.keys(coordinates).filter(
    (state) => !locationBlock(state).allowedFlows.includes('join'),
  );
  expect(statesWithoutCashGames).toContain('Tamil Nadu');
  expect(bannedStates.games.toSorted()).toEqual(statesWithoutCashGames);
});

test('an instant check pays its bonus once, and only to the configured share of players', async () => {
  const bonusFor = async ({ post, userId }: ReturnType<typeof newPlayer>) => {
    const check = { documentType: AADHAAR, consent: true, documentNumber: `123456${userId}`, dob: '' };
    const before = server.world.ledger.balances(userId).discountCredit;
    for (const _attempt of [1, 2]) expect(await post('/api/address/validate', check)).toEqual({ success: true });
    return server.world.ledger.balances(userId).discountCredit - before;
  };
  const [first, second] = [newPlayer(), newPlayer()];
  // The last two digits of the user id decide: with this percentage, the first player gets a bonus, the second none.
  server.world.settings.change('address_check', { bonusToUserPercentage: second.userId % 100 });
  const bonusInPaise = 2_000;
  expect([await bonusFor(first), await bonusFor(second)]).toEqual([bonusInPaise, 0]);
});

test('an instant check accepts a document for only one player, and rejects an impossible date of birth', async () => {
  const [owner, other] = [newPlayer(), newPlayer()];
  const check = ({ post }: typeof owner, documentType: number, documentNumber: string, dob = '') =>
    post('/api/address/validate', { documentType, consent: true, documentNumber, dob });
  expect(await check(owner, VOTER_ID, 'ABC1234567')).toEqual({ success: true });
  expect(await check(other, VOTER_ID, ' abc1234567')).toMatchObject({ success: false });
  expect(await check(owner, DRIVING_LICENCE, 'DL0019956789012', '1990-02-30')).toMatchObject({
    success: false,
    reasonCode: REASON.wrongDateOfBirth,
  });
});
