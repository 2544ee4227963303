import { startedServer } from '../testServer';

let server: Awaited<ReturnType<typeof startedServer>>;
beforeAll(async () => {
  server = await startedServer();
});
afterAll(() => server.http.close());

const ADD_500 = '802';

test('a mission pays once, when it is done, and anew in the next month', async () => {
  const { userId, call } = server.signIn('9600000001');
  const { world } = server;
  const credits = () => world.ledger.balances(userId).discountCredit;
  const claim = async () => {
    const { data } = await call(`/api/mission/reward/${ADD_500}`);
    return data.status.success;
  };
  const mission = async () => {
    const { data } = await call('/api/mission/v2/category?app=android&type=8&exType=2');
    return data.data.list.find(({ id }: { id: string }) => id === ADD_500);
  };
  world.control.run('payIn', { userId, rupees: 300 });
  expect(await mission()).toMatchObject({ isClaim: false, comPtg: 60, params: { amtRequired: 200 } });
  expect(await claim()).toBe(false);

  world.control.run('payIn', { userId, rupees: 200 });
  expect(await mission()).toMatchObject({ isClaim: true, comPtg: 100 });
  const before = credits();
  // The second time the answer of the first may be lost: it is a success, and pays nothing.
  expect(await Promise.all([claim(), claim()])).toEqual([true, true]);
  expect(credits() - before).toBe(25_00);
  expect(await mission()).toMatchObject({ isClaim: false, prgTxt: 'Done' });

  world.control.run('moveClock', { offsetMs: 31 * 24 * 3_600_000 });
  expect(await mission()).toMatchObject({ isClaim: false, comPtg: 0 });
});

test('whose deposits are blocked has no missions', async () => {
  const { userId, call } = server.signIn('9600000002');
  server.world.control.run('setUser', { userId, blockedFlows: ['deposit'], unblockedBy: 'kyc' });
  const { data } = await call('/api/mission/v2/category?app=android&type=8&exType=2');
  expect(data.data).toEqual({ list: [], blocked: true, showKyc: true });
  expect((await call('/api/mission/reward/801')).data.status.success).toBe(false);
});
