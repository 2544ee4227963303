/*
 * Runs the affiliate feature end to end against one test server, which both tests share, so each
 * signs in with its own numbers. Setup goes through `world.control`, and results are read through
 * the same HTTP routes that the app calls. The first test follows one paid game through the
 * summaries and the CSV report, then stops the earnings. The second uploads documents, tries
 * faulty applications and then a good one, so its steps depend on their order.
 */
import { startTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => void server.http.close());

const DAY_MS = 86_400_000;

// The ₹150 are 15,000 paise: the gross share is 1,500, the tax on it 75 and the net 1,425, which
// is shown as 14.25.
test('all summaries and the report show the same earnings after a follower has paid for a game', async () => {
  const { world, address, signIn } = server;
  const { userId, call } = signIn('9811000001');
  world.control.run('setAffiliate', { userId, status: 'ACCEPTED' });
  const follower = world.control.run('bringFriend', { userId, playedRupees: 150 })?.answer as { userId: number };

  // The only earnings here come from the casual game, so its row is the first. Without earnings
  // today the list is empty and this returns undefined.
  const netToday = async () => {
    const { data } = await call('/bfm/influencer/allGame/summary?timeFrame=1');
    return data.data.gameWiseDetails[0]?.netEarning;
  };
  const lifetimeSummary = async () => (await call('/bfm/influencer/lifeTime/summary')).data;
  // 10 % of ₹150, minus 5 % tax.
  expect(await netToday()).toBe(14.25);
  expect(await lifetimeSummary()).toMatchObject({
    followersPlayedPaidContest: 1,
    totalEarnings: 15,
    netEarnings: 14.25,
  });
  expect((await call('/api/v2/total-game-summary')).userSummary.Vellion).toEqual({ followers: 1, earning: 14.25 });

  const now = world.clock.now();
  const reportUrl = async (from: number, to: number) =>
    (await call(`/bfm/influencer/download/summary?gameType=1,0&startEpoch=${from}&endEpoch=${to}`)).data.downloadUrl;
  // The report is opened outside the app, without a session.
  const file = await fetch(await reportUrl(now - DAY_MS, now + DAY_MS));
  // Express adds a charset to this header, so only a part of it is compared.
  expect(file.headers.get('Content-Type')).toMatch('text/csv');
  // Followers, entry fees, winnings, earnings, tax and net earnings.
  expect(await file.text()).toMatch(/Total,,,1,150,0,15,0.75,14.25\r\n$/);
  // Without earnings there is no report.
  expect(await reportUrl(now - 2 * DAY_MS, now - DAY_MS)).toBeUndefined();
  // This route needs no session, so the 404 comes from the unknown key.
  expect((await fetch(`${address}/bfm/influencer/report/1.csv`)).status).toBe(404);

  // A disabled affiliate earns nothing more.
  world.control.run('setAffiliate', { userId, status: 'DISABLED' });
  // The game settles while the status is DISABLED, so no earning is recorded for it. The earlier
  // one stays in the totals.
  world.control.run('playCashBattle', { userId: follower.userId, rupees: 100 });
  expect((await lifetimeSummary()).netEarnings).toBe(14.25);
});

test("an application needs the user's own documents and an unused code; then the old and the new code both work", async () => {
  const { world, signIn } = server;
  const { userId, call, post } = signIn('9811000002');
  const other = signIn('9811000003');
  const upload = async ({ call: send }: typeof other) => {
    const form = new FormData();
    form.append('docType', 'pan');
    form.append('image', new Blob([new Uint8Array([0xff, 0xd8, 0xff, 0xe0])]), 'pan.jpg');
    return (await send('/api/user/upload', { method: 'POST', body: form as unknown as BodyInit })).data.fileUrl;
  };
  const form = {
    affliateEntityName: 'Asha Rao',
    email: 'asha@mail.in',
    referralPromoCode: 'ASHA2025',
    panHolderName: 'Asha Rao',
    pan: 'ABCDE1234F',
    // Midnight in India is still the previous day in UTC.
    panHolderDobEpoch: Date.parse('1990-09-05T00:00:00+05:30'),
    panImageUrl: await upload({ userId, call, post }),
  };
  const documentOfOther = await upload(other);
  expect(
    (await fetch(documentOfOther, { headers: { Cookie: `connect.sid=${world.sessions.start(userId)}` } })).status,
  ).toBe(404);
  const takenCode = world.referrals.codeOf(other.userId);
  // Each mistake replaces one field of a valid form. The PAN with a leading "x" shows that the
  // whole text must match, as its last ten characters alone would pass.
  for (const mistake of [{ panImageUrl: documentOfOther }, { referralPromoCode: takenCode }, { pan: 'xABCDE1234F' }]) {
    const { status } = await post('/api/influencer/addPotentialInfluencer', { ...form, ...mistake });
    expect(status.success).toBe(false);
  }
  // Read this before applying, because `codeOf` returns the chosen code afterwards.
  const previousCode = world.referrals.codeOf(userId);
  expect((await post('/api/influencer/addPotentialInfluencer', form)).status.success).toBe(true);
  // The same form is refused now, since the status is no longer ABSENT.
  expect((await post('/api/influencer/addPotentialInfluencer', form)).status.success).toBe(false);
  expect((await call('/api/influencer/getInfluencerStatus')).data.currentInfluencerStatus).toBe('PENDING');
  const { influencer } = (await call('/api/influencer/getInfluencerById')).data.data;
  expect(influencer).toMatchObject({ referralPromoCode: 'ASHA2025', panHolderDob: '1990-09-05T00:00:00+05:30' });
  expect(world.referrals.check('asha 2025')).toBe('valid');
  expect(world.referrals.check(previousCode)).toBe('valid');
});
