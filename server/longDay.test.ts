import { encodeClientFrame } from '@/protocol/tableFrames';
import { CLIENT_MSG_TYPE } from '@/protocol/tableMessages';
import {
  BATTLE_ENTRY,
  BATTLE_REFUND,
  BATTLE_WON,
  CASH_ADDED,
  DISCOUNT_CREDITS,
  TOURNAMENT_ENTRY,
  TOURNAMENT_REFUND,
  TOURNAMENT_WON,
  WITHDRAWAL,
  WITHDRAWAL_RETURNED,
} from './ledger/reasons';
import { PRACTICE_BATTLE } from './ledger/welcomeMoney';
import { TEMPLATES } from './matchmaking/templateList';
import type { Connection } from './sockets/socketHub';
import { startTestServer } from './testServer';
import { PAST_TOURNAMENTS, tournamentReference } from './tournament/pastTournaments';
import type { Plan } from './tournament/plans';
import type { Tournament } from './tournament/Tournament';
import { bankPart } from './withdrawals/quotes';
import { STATUS } from './withdrawals/withdrawals';

/**
 * Simulates players who deposit, play for money, claim rewards, verify their identity and withdraw, all at once and
 * over a network that loses, delays or repeats requests. `LONG_DAYS=200 npx jest server/longDay` runs for minutes, and
 * `SEED` repeats an earlier run, though not exactly.
 */
const DAYS = Number(process.env.LONG_DAYS ?? 4);
const SEED = Number(process.env.SEED ?? Date.now() % 100_000);
const PLAYERS = 10;
const DAY_MS = 86_400_000;
const PAY_PATH = '/api/paymentservice/v4/payment/user/pay';
/** The prizes of the ₹10 battle. Those of the tournament add up to the same amount. */
const MAX_PRIZES_PAISE = 18_00;
const BY_UPI_ID = { paymentMode: 'COLLECT', subMethod: 'ab@ybl', custVpa: 'ab@ybl', paymentInstrument: '@ybl' };

let randomState = SEED;
/** Like `Math.random`, but with the same sequence for the same seed. */
function random() {
  randomState = (randomState * 48_271 + 11) % 2_147_483_647;
  return randomState / 2_147_483_647;
}
const oneOf = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
  const { control, lobbySocket, searches } = server.world;
  // These players have no lobby socket, so count them as online.
  jest.spyOn(lobbySocket, 'isAwake').mockReturnValue(true);
  searches.guestMs = [5, 5];
  const quick = {
    startDelayMs: 0,
    fillSeatsMs: 5,
    arrivalMs: 100,
    turnMs: 10,
    extraTimeMs: 0,
    matchMs: 60,
    lateTapMs: 0,
  };
  control.run('matchSettings', { settings: { ...quick, botDelayMs: [0, 2], cellMs: 0, captureMs: 0, noMoveMs: 0 } });
});
afterAll(() => server.http.close());

type Player = ReturnType<typeof signUp>;

function signUp(index: number, inviter?: { userId: number }) {
  const player = server.signIn(`97000${String(index).padStart(5, '0')}`);
  const { ledger, referrals } = server.world;
  // So that every player has something to withdraw, whoever wins.
  ledger.post({ userId: player.userId, balanceType: 'winnings', paise: 60_00, reason: 'start', reference: 'start' });
  if (inviter) referrals.attach(player.userId, referrals.codeOf(inviter.userId));
  /** Sends a request normally, late, twice at once, or again after a lost response. Returns the last response. */
  const sendUnreliably = async (path: string, body?: object) => {
    const send = () => (body ? player.post(path, body) : player.call(path));
    const fault = oneOf(['none', 'late', 'lost', 'twice'] as const);
    if (fault === 'late') await pause(random() * 20);
    if (fault === 'lost') await send();
    const responses = await Promise.all(fault === 'twice' ? [send(), send()] : [send()]);
    return responses.at(-1);
  };
  return { ...player, sendUnreliably };
}

async function addDeposit({ sendUnreliably }: Player) {
  const { data } = await sendUnreliably(PAY_PATH, { amount: oneOf(['50', '100', '250']), ...BY_UPI_ID });
  // Refused: without an identity check, deposits have a limit.
  if (!data.data) return;
  // The result that the player chooses on the bank's page: paid, refused or still open.
  const order = { orderId: data.data.orderId, clientAuthToken: data.data.sessionToken };
  await sendUnreliably('/payment-sdk/end', {
    ...order,
    outcome: oneOf(['CHARGED', 'CHARGED', 'AUTHORIZATION_FAILED', 'NEW']),
  });
}

/** Connects the player to their table, if any. Some never connect, lose the connection, come back or leave. */
function connectToTable({ userId }: Player, gameType: 'battle' | 'tournament') {
  const match = server.world.tables.seatOf(userId, gameType)?.match;
  if (!match || random() < 0.2) return;
  let loseConnection = () => {};
  const connection: Connection = {
    kind: 'table',
    userId,
    origin: '',
    send: () => {},
    close: () => {},
    onClose: (listener) => {
      loseConnection = listener;
    },
    onFrame: (listener) => void setTimeout(() => listener(encodeClientFrame(CLIENT_MSG_TYPE.ClientReady, {}, 'ready'))),
  };
  // A copy, because coming back opens a second connection.
  match.connect({ ...connection });
  if (random() < 0.3) loseConnection();
  if (random() < 0.5) match.connect(connection);
  if (random() < 0.3) match.leave(userId);
}

async function playBattle(player: Player) {
  const { id } = oneOf([TEMPLATES.duel5, TEMPLATES.duel10]);
  const { searches } = server.world;
  await player.sendUnreliably('/api/casual/v3/battleJoin', { id });
  if (random() < 0.2) await player.sendUnreliably('/api/casual/v3/battleLeave', { gameID: id });
  while (searches.statusOf(player.userId).state === 'searching') await pause(2);
  connectToTable(player, 'battle');
  while (searches.statusOf(player.userId).state !== 'idle') await pause(5);
}

/** More seats than there are players, so that some of them play each other and some play guests, which are bots. */
const TOURNAMENT_PLAN: Plan = {
  ...{ name: 'Cup of the day', desc: '', gameId: 300, fee: 5, prizes: [12, 6], settings: {} },
  ...{ seats: 16, guests: 2, tableSize: 2, opensInMs: 0, registrationMs: 600_000, pauseMs: 1_000, roundMs: 60_000 },
};
/** The current day's tournament. It starts when all players have finished everything else. */
let tournament: Tournament;

async function registerForTournament({ userId }: Player) {
  tournament.join(userId);
  if (random() < 0.3) tournament.leave(userId);
  if (random() < 0.3) tournament.join(userId);
}

async function playTournament(players: Player[]) {
  const { clock, control } = server.world;
  const moveClockTo = (time: number) => control.run('moveClock', { offsetMs: time - Date.now() });
  while (!tournament.isOver) {
    moveClockTo(Math.max(clock.now(), tournament.nextStartsAt));
    await pause(10);
    for (const player of players) connectToTable(player, 'tournament');
    await pause(50);
  }
}

async function claimRewards({ sendUnreliably, call }: Player) {
  const { data } = await call('/api/mission/v3/active');
  for (const { id } of data.data.list) await sendUnreliably(`/api/mission/reward/${id}`);
}

async function verifyIdentity({ userId, sendUnreliably, call }: Player) {
  const body = new FormData();
  body.append('image', new File(['%PDF-1.7'], 'card.pdf'));
  const card = await call('/api/kyc/extractDocDetails', { method: 'POST', body });
  const bank = { name: 'Asha Rao', accountNumber: `${userId}7890`, ifsc: 'SBIN0001234' };
  const checks = [await sendUnreliably('/api/verify/pan', card.data), await sendUnreliably('/api/verify/bank', bank)];
  for (const { taskId } of checks)
    for (let poll = 0; poll < 3; poll++) await call(`/api/document/status?taskId=${taskId}`);
}

async function withdraw({ userId, sendUnreliably, post }: Player) {
  const amount = oneOf([25, 30, 40]);
  const { data: taxQuote } = await post('/bfm/tds/info', { userId, amount });
  const to = { paymentMode: 1, accountNumber: `${userId}7890` };
  const withdrawal = await sendUnreliably('/bfm/api/v2/withdrawal', { ...to, id: taxQuote.id });
  if (withdrawal.data.result && random() < 0.3)
    await sendUnreliably('/bfm/api/withdrawal/cancel', { id: withdrawal.data.result.transactionId });
}

const DAILY_ACTIONS = [
  addDeposit,
  registerForTournament,
  playBattle,
  playBattle,
  playBattle,
  claimRewards,
  verifyIdentity,
  withdraw,
];

/** Adds up the player's ledger entries with these reasons, in paise: one sum per order, match or withdrawal. */
function sumsOf({ userId }: Player, reasons: string[]) {
  const sums = new Map<string, number>();
  for (const { reason, reference, paise } of server.world.ledger.history(userId)) {
    if (reasons.includes(reason)) sums.set(reference, (sums.get(reference) ?? 0) + paise);
  }
  return sums;
}

test(
  `after ${DAYS} days on a bad network (SEED=${SEED}) all money adds up, and no player is stuck`,
  async () => {
    const { clock, control, ledger, missions, orders, tournaments, withdrawals } = server.world;
    const players: Player[] = [];
    for (let index = 0; index < PLAYERS; index++) players.push(signUp(index, players.at(-1)));
    const entriesAtStart = new Map(players.map(({ userId }) => [userId, ledger.history(userId).length]));

    for (let day = 1; day <= DAYS; day++) {
      tournament = tournaments.announce(TOURNAMENT_PLAN);
      await Promise.all(
        players.map(async (player) => {
          for (const action of DAILY_ACTIONS.toSorted(() => random() - 0.5)) await action(player);
        }),
      );
      await playTournament(players);
      control.run('moveClock', { offsetMs: clock.now() - Date.now() + DAY_MS });
      await pause(20);
    }

    const battlePrizes = new Map<string, number>();
    const tournamentPrizes = new Map<string, number>();
    let successfulWithdrawals = 0;
    for (const player of players) {
      const { userId } = player;
      expect(ledger.history(userId).length).toBeGreaterThan(entriesAtStart.get(userId) ?? 0);
      // Each paid deposit is credited in full, once; an unpaid one is not.
      const deposits = sumsOf(player, [CASH_ADDED, DISCOUNT_CREDITS]);
      for (const { orderId, paidAt, pack } of orders.of(userId)) {
        expect([orderId, deposits.get(orderId)]).toEqual([orderId, paidAt === undefined ? undefined : pack.gross]);
      }
      // Each battle is charged once, or not at all.
      for (const [battle, paise] of sumsOf(player, [BATTLE_ENTRY, BATTLE_REFUND])) {
        if (battle !== PRACTICE_BATTLE.reference)
          expect([battle, [0, -5_00, -10_00].includes(paise)]).toEqual([battle, true]);
      }
      for (const [battle, paise] of sumsOf(player, [BATTLE_WON]))
        battlePrizes.set(battle, (battlePrizes.get(battle) ?? 0) + paise);
      for (const [reference, paise] of sumsOf(player, [TOURNAMENT_ENTRY, TOURNAMENT_REFUND])) {
        expect([reference, [0, -5_00].includes(paise)]).toEqual([reference, true]);
      }
      for (const [reference, paise] of sumsOf(player, [TOURNAMENT_WON])) {
        tournamentPrizes.set(reference, (tournamentPrizes.get(reference) ?? 0) + paise);
      }
      // Each reward is paid once.
      const rewards = missions.claimed(userId).map(({ entry }) => entry.reference);
      expect(new Set(rewards).size).toBe(rewards.length);
      // Money that has left the balance is with the bank, or was returned in full.
      const withdrawn = sumsOf(player, [WITHDRAWAL, WITHDRAWAL_RETURNED]);
      for (const { transactionId, statusId, quote } of withdrawals.of(userId)) {
        const isReturned = statusId === STATUS.failed || statusId === STATUS.cancelled;
        expect([transactionId, withdrawn.get(String(transactionId))]).toEqual([
          transactionId,
          isReturned ? 0 : -bankPart(quote),
        ]);
        successfulWithdrawals += isReturned ? 0 : 1;
      }
      expect(Math.min(...Object.values(ledger.balances(userId)))).toBeGreaterThanOrEqual(0);
      // Every player can carry on.
      expect(server.world.searches.statusOf(userId).state).toBe('idle');
      expect((await player.call('/api/user/session')).data.loggedInUserId).toBe(userId);
    }
    // More than the one of each kind with which every account starts.
    const gamesPaidWith = (reason: string) => players.flatMap((player) => [...sumsOf(player, [reason]).keys()]);
    expect(gamesPaidWith(BATTLE_ENTRY).length).toBeGreaterThan(PLAYERS);
    expect(gamesPaidWith(TOURNAMENT_ENTRY).length).toBeGreaterThan(PLAYERS);
    expect(successfulWithdrawals).toBeGreaterThan(0);
    // No battle or tournament has paid more than its prizes, except the two that every account has won at the start.
    battlePrizes.delete(PRACTICE_BATTLE.reference);
    expect([...battlePrizes.values()].filter((paise) => paise > MAX_PRIZES_PAISE)).toEqual([]);
    tournamentPrizes.delete(tournamentReference(PAST_TOURNAMENTS.won.id));
    expect([...tournamentPrizes.values()].filter((paise) => paise > MAX_PRIZES_PAISE)).toEqual([]);
  },
  DAYS * 30_000,
);
