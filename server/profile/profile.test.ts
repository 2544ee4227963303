/*
 * Tests the profile calls and their neighbours over HTTP, against one server that is started once
 * and shared by all tests here. Control commands bring a player into a certain state, and the
 * calls or the ledger then show the result. Because the server's state survives from test to test,
 * each test signs in with mobile numbers of its own; reusing one would carry over balances,
 * bonuses or locations.
 */
import { startTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

test('the three balance calls return matching amounts, even after money has moved', async () => {
  // A new player has ₹490 of deposits, ₹18 of winnings, ₹25 of instant cash and 30 discount credits.
  const { userId, call } = server.signIn('9800000001');
  // The half rupee shows that paise survive the conversion: 490 - 90.5 leaves 399.5 of deposits,
  // and with 18 of winnings the cash is 417.5.
  server.world.control.run('postMoney', { userId, balanceType: 'deposit', rupees: -90.5 });
  server.world.control.run('postMoney', { userId, balanceType: 'discountCredit', rupees: 100 });
  const { data: cashProfile } = await call('/bfm/api/v2/getcashprofile');
  const { data: profile } = await call('/bfm/api/getcashprofile');
  const { data: balance } = await call('/bfm/api/currentBalance');
  // The total is 399.5 + 18 + 25 + 130 = 572.5. It contains the instant cash only while the
  // setting lets that pay entry fees, so this expectation relies on the server's default.
  expect(balance).toEqual({ totBl: 572.5, cshBl: 417.5, dCBl: 399.5, wBl: 18, bnsBl: 0, iCBl: 25, vodBl: 130 });
  expect(profile).toMatchObject({ cshBl: 417.5, dCBl: 399.5, wBl: 18, bnsBl: 0, iCBl: 25 });
  expect(cashProfile).toMatchObject({
    totalBalance: 572.5,
    totalBuyInBalance: 572.5,
    cashBalance: 417.5,
    depositBalance: 399.5,
    withdrawBalance: 18,
    bonusBalance: 0,
    instantCash: 25,
    discountCreditBalance: 130,
  });
  // Afterwards the total is 399.5 + 18 + 230 + 25 = 672.5. It grows by just ₹100, since the 130
  // credits only change their name.
  server.world.control.run('setUser', { userId, walletSwitch: false });
  // The classic wallet turns the credits into a bonus, and adds a welcome bonus of ₹100.
  expect((await call('/bfm/api/currentBalance')).data).toMatchObject({ totBl: 672.5, bnsBl: 230, vodBl: 0 });
});

test('a player who gets the classic wallet receives a welcome bonus, but only the first time', () => {
  const { userId } = server.signIn('9800000010');
  const { control, ledger } = server.world;
  // Reads the ledger straight after the command, so the conversion has to be finished by the time
  // `run` returns.
  const bonusAfterSwitch = (walletSwitch: boolean) => {
    control.run('setUser', { userId, walletSwitch });
    return ledger.balances(userId).bonus;
  };
  // Has to be read before the first switch, which empties the credits. The ledger counts in paise,
  // so `100_00` below is ₹100.
  const credits = ledger.balances(userId).discountCredit;
  expect(bonusAfterSwitch(false)).toBe(100_00 + credits);
  // The GST wallet turns the bonus into credits. Back in the classic one, the ₹100 are not added again.
  expect(bonusAfterSwitch(true)).toBe(0);
  // A second welcome bonus would make this `200_00 + credits`.
  expect(bonusAfterSwitch(false)).toBe(100_00 + credits);
});

test('the total winnings are the sum of those in the list of games, also with prizes in bonus', async () => {
  const { userId, call } = server.signIn('9800000011');
  const { control } = server.world;
  // A prize of two balance types matters here because the summary passes the account to
  // `winningsIn`. Both wallet settings are therefore tried on the same games.
  control.run('addGames', { userId, fee: { deposit: 10 }, prize: { winnings: 18, bonus: 5 } });
  for (const walletSwitch of [true, false]) {
    control.run('setUser', { userId, walletSwitch });
    // Fetched anew after each switch, so that the list and the summary are compared under the same
    // wallet.
    const { myGamesList } = (await call('/api/my-games/sport/CASUAL/variant/2')).data;
    const sum = myGamesList.reduce(
      (total: number, { totalwinnings }: { totalwinnings: number }) => total + totalwinnings,
      0,
    );
    // This reply has no envelope, so `totalSummary` is read from its top level and not from
    // `data`.
    expect((await call('/api/v2/total-game-summary')).totalSummary).toEqual({
      battle: myGamesList.length,
      winning: sum,
    });
  }
});

// In the response, `usc` says which contact details have changed: 0 for none, 2 for the email address.
test.each([
  [{ displayName: 'Asha' }, { usc: 0, dspnm: 'Asha' }],
  [{ email: 'a@b.in' }, { usc: 2, email: 'a@b.in' }],
  [{ mobile: '9800000003' }, 'A new mobile number has to be confirmed with a code first'],
  [{ email: 'nobody' }, 'Enter a valid e-mail address'],
  [{ displayName: ['Asha'] }, 'Choose a name of 3 to 10 letters and digits'],
])('checks a profile change of %j', async (change, expected) => {
  // Each row gets a new player, so no change is judged against the result of an earlier row.
  // Cutting off the leading "0." and keeping eight digits completes a ten-digit number.
  const { post } = server.signIn(`97${Math.random().toString().slice(2, 10)}`);
  const { status, data } = await post('/api/user/update', change, 'PUT');
  // A string in the table is the expected refusal; an object lists the fields that the successful
  // reply must contain.
  if (typeof expected === 'string') expect(status.errors[0].message).toBe(expected);
  else expect(data).toMatchObject(expected);
});

test('a bonus code adds its money only once', async () => {
  const { userId, post } = server.signIn('9800000005');
  // The switch comes before `before` is read because it can add a welcome bonus itself, which
  // would otherwise be counted as the code's money.
  server.world.control.run('setUser', { userId, walletSwitch: false });
  const before = server.world.ledger.balances(userId).bonus;
  // The spaces and small letters are deliberate: the code must be recognised in spite of them.
  const redeem = () => post('/api/voucher/redeemption', { voucher: ' zave50 ' });
  expect((await redeem()).data).toMatchObject({ statusId: 0, amount: 50 });
  expect((await redeem()).data).toMatchObject({ statusId: 2, Message: expect.stringContaining('brought you ₹50') });
  // In paise: one redemption makes 5_000, two would make 10_000.
  expect(server.world.ledger.balances(userId).bonus - before).toBe(5_000);
});

test('an uploaded document can be opened only by its owner', async () => {
  const owner = server.signIn('9800000006');
  const form = new FormData();
  form.set('docType', 'pan');
  // The text imitates the start of a WebP file: RIFF, four bytes for the size, then WEBP.
  form.set('image', new Blob(['RIFF0000WEBP']), 'pan.webp');
  const { data } = await owner.call('/api/user/upload', { method: 'POST', body: form });
  // Uses `fetch` directly, so that the session cookie can be chosen for each attempt.
  const open = (sid: string) => fetch(data.fileUrl, { headers: { Cookie: `connect.sid=${sid}` } });
  expect(await (await open(server.world.sessions.start(owner.userId))).text()).toBe('RIFF0000WEBP');
  // The second player has a valid session, so the 404 is due to ownership and not to a missing
  // sign-in.
  expect((await open(server.world.sessions.start(server.signIn('9800000007').userId))).status).toBe(404);
});

test("the blocked flows depend on the user's location", async () => {
  const { userId, call, post } = server.signIn('9800000008');
  const reportLocation = async (lat: number, lng: number) => (await post('/api/user/locationV2', { lat, lng })).data;
  expect(await reportLocation(12.9, 77.5)).toMatchObject({ state: 'Karnataka', country: 'India', blockType: 'none' });
  expect(await reportLocation(26.1, 91.7)).toMatchObject({ state: 'Assam', blockType: 'full', isStrict: true });
  // Tamil Nadu.
  expect(await reportLocation(13.0, 80.2)).toMatchObject({ blockType: 'partial', allowedFlows: ['withdraw'] });
  // Places next to banned states, and on islands far from the mainland.
  expect(await reportLocation(11.9, 79.8)).toMatchObject({ state: 'Puducherry', blockType: 'none' });
  expect(await reportLocation(11.7, 92.7)).toMatchObject({ state: 'Andaman and Nicobar Islands', blockType: 'none' });
  expect(await reportLocation(51.5, -0.1)).toMatchObject({ blockType: 'full', country: 'Abroad' });
  // A state set by this command outranks reported positions: the coordinates that gave Karnataka
  // above now give Sikkim.
  server.world.control.run('setLocation', { userId, state: 'Sikkim' });
  expect(await reportLocation(12.9, 77.5)).toMatchObject({ state: 'Sikkim', blockType: 'full' });
  // A state chosen by name does not lift a block caused by a position.
  const chooseStateByName = () => call(`/api/user/setUserLocation?state=${encodeURIComponent('Jammu & Kashmir')}`);
  expect((await chooseStateByName()).data).toMatchObject({ state: 'Sikkim', blockType: 'full' });
  // Without a state, the command ends the override. The position must then be reported again,
  // because the choice by name works only once the last position causes no block.
  server.world.control.run('setLocation', { userId });
  await reportLocation(12.9, 77.5);
  expect((await chooseStateByName()).data).toMatchObject({ state: 'Jammu & Kashmir', blockType: 'none' });
});

test('responses tell the user which wallet to show, that an update is required, or that the session has ended', async () => {
  const { userId, call } = server.signIn('9800000009');
  server.world.control.run('setUser', { userId, walletSwitch: false, forcedUpdate: 'Please update' });
  // The wallet switch must arrive even with a refusal, hence the check of `headers` on this reply.
  const refused = await call('/api/user/session');
  expect(refused.headers).toEqual({ walletSwitch: false });
  expect(refused.status.errors[0]).toMatchObject({ code: 412, data: { message: 'Please update' } });
  // Null lifts the forced update. Without this step, the session call would still be refused with
  // 412 and the later 401 could not be told apart from it.
  server.world.control.run('setUser', { userId, forcedUpdate: null });
  expect((await call('/api/user/session')).data.loggedInUserId).toBe(userId);
  server.world.control.run('expireSessions', { userId });
  expect((await call('/api/user/session')).status).toMatchObject({ success: false, errors: [{ code: 401 }] });
});
