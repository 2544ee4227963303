/*
 * Follows the tax on winnings through the HTTP API, from a withdrawal or the year-end deduction to
 * the list, the details and the certificate. All tests share one server, so each signs in with
 * mobile numbers of its own to keep its balances and deductions apart. Control commands prepare
 * the money and the tax stage, and the player's own calls then read the results. The last test
 * needs no server and checks only a text.
 */
import { walletTdsConfig } from '../config/records/walletTdsConfig';
import { HOLDER_NAME } from '../identity/documents';
import { panNumberOf } from '../identity/identity';
import { startTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

function signIn(mobile: string) {
  const player = server.signIn(mobile);
  // Bound, because `run` is called without its object after it is spread into the player.
  const run = server.world.control.run.bind(server.world.control);
  const read = async (path: string) => (await player.call(path)).data;
  // Withdraws in two steps, as the second call needs the id of the quote. The quote is returned
  // because it contains the tax.
  const withdraw = async (amount: number) => {
    const quote = (await player.post('/bfm/tds/info', { amount })).data;
    const body = { id: quote.id, paymentMode: 1, accountNumber: '50100012347890' };
    await player.post('/bfm/api/v2/withdrawal', body);
    return quote;
  };
  return { ...player, run, read, withdraw };
}

test('the tax on a withdrawal is the same in list, details, calculation and certificate, for its owner only', async () => {
  // This test player has ₹5,000 of winnings, and TDS is due above ₹500 (`testPlayers.ts`).
  const player = signIn('9000000009');
  const other = signIn('9400000001');
  // Net winnings are 1,000 - 500 = 500, and 30% of that are 150. The user is credited with the
  // other 850.
  expect((await player.withdraw(1_000)).tds_final).toBe(150);
  const { data } = await player.read('/bfm/tds/all-txns?start=0&count=10');
  expect(data).toMatchObject([{ amt: 150, cdt: false }]);
  const { tId } = data[0];
  const details = await player.read(`/bfm/tds/${tId}`);
  expect(details).toMatchObject({ tds_type: 1, tds_final: 150, w_amnt_crdt: 850 });
  // The withdrawal is still under way.
  expect(details).not.toHaveProperty('updated_at');
  // This is calculated for a further withdrawal of 0, so `tds_final` is 0 although tax was
  // deducted.
  expect(await player.read('/bfm/tds/user/current')).toMatchObject({ wrt: 1_000, tds_deducted: 150, tds_final: 0 });
  expect(await other.read(`/bfm/tds/${tId}`)).toBeNull();
  // Winnings that were taxed already don't use up the tax-free amount. Of the ₹128 deposited, ₹28 are GST.
  player.run('addDeposit', { userId: player.userId, rupees: 128 });
  // 500 + 100 deposited, plus 150 / 0.3 = 500 already taxed, minus 1,000 withdrawn, leaves 100.
  expect((await player.read('/api/user/withdrawal/accounts')).maxWithdrawWithoutTds).toBe(100);

  const [{ year, quarters }] = await player.read('/bfm/tds/calender-availability');
  expect(quarters.filter(Boolean)).toHaveLength(1);
  // The list counts quarters from 0 and the URL from 1: April to June is index 0 and "q1".
  const quarter = `q${quarters.indexOf(true) + 1}`;
  const path = `/bfm/tds/certificate/download?userId=${player.userId}&year=FY-${year}-${(year + 1) % 100}&quarter=${quarter}`;
  const sid = server.world.sessions.start(player.userId);
  const address = server.http.address() as { port: number };
  const download = (cookie: string) => fetch(`http://127.0.0.1:${address.port}${path}`, { headers: { cookie } });
  const certificate = await (await download(`connect.sid=${sid}`)).text();
  for (const text of ['Rs. 150.00', HOLDER_NAME, panNumberOf(player.userId)]) expect(certificate).toContain(text);
  // The URL still names the first player, but the session decides whose deductions are searched,
  // and this user has none.
  expect((await download(`connect.sid=${server.world.sessions.start(other.userId)}`)).status).toBe(404);
  expect((await download('')).status).toBe(401);
});

test('a player who has deposited more than they withdrew owes no tax, and sees the negative net winnings', async () => {
  const player = signIn('9400000003');
  // Withdrawals, deposits (₹500 for every new player), and their difference: the net winnings.
  expect(await player.read('/bfm/tds/user/current')).toMatchObject({
    wrt: 0,
    art: 500,
    nw: -500,
    tds_nw: 0,
    tds_final: 0,
  });
});

test('tax deducted at the end of the year is not deducted again', async () => {
  const player = signIn('9400000002');
  player.run('givePayoutAccounts', { userId: player.userId });
  player.run('postMoney', { userId: player.userId, balanceType: 'winnings', rupees: 1_882 });
  player.run('postMoney', { userId: player.userId, balanceType: 'game', rupees: 100 });
  // Comes after the postings, because entering the stage records the balance that the tax is
  // calculated from.
  player.run('setTax', { userId: player.userId, stage: 'deducted' });
  // A new player has deposited ₹500, and has ₹508 after one match. With the money above, ₹1,990 were won: 30% are ₹597.
  const { deductions, fin_year } = await player.read('/api/tds-liability');
  expect(deductions.tdsDeducted).toBe(597);
  expect(fin_year.to - fin_year.from).toBe(1);
  // The withdrawal alone would make 150 due, which is less than the 597 already deducted.
  expect((await player.withdraw(1_000)).tds_final).toBe(0);
  const { data } = await player.read('/bfm/tds/all-txns?start=0&count=10');
  expect(await player.read(`/bfm/tds/${data[0].tId}`)).toMatchObject({ tds_type: 3, tds_final: 597 });
});

// The offset fixes each time in India, whatever the time zone of the machine. Just after midnight
// on April 1, the text still names the year that has ended.
test.each([
  ['2027-03-31T23:59:00+05:30', 'FY 2026-27'],
  ['2027-04-01T00:01:00+05:30', 'FY 2026-27'],
  ['2028-03-31T12:00:00+05:30', 'FY 2027-28'],
])('on %s, the year whose tax is deducted is called %s', (time, year) => {
  expect(walletTdsConfig(Date.parse(time), '').tdsInfoBox.post.desc).toContain(year);
});
