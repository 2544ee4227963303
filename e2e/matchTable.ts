import { SERVER_MSG_TYPE } from '../protocol/tableMessages';
import type { ControlCommands, OpenedTable } from '../server/control/contract';
import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, type Page } from './test';

type Seat = OpenedTable['seats'][number];

export const LONG_MS = 600_000;

/** A running match: bots take the seats without a page, and nobody is hurried, however slowly the page opens. */
export async function openMatch(
  page: Page,
  players: 2 | 4,
  settings: ControlCommands['openTable']['settings'] = {},
  userIds: number[] = [],
) {
  const control = controlOf(page.request);
  const waiting = {
    startDelayMs: 200,
    fillSeatsMs: 1_000,
    arrivalMs: LONG_MS,
    turnMs: LONG_MS,
    botDelayMs: [LONG_MS, LONG_MS],
  };
  const table = await control.run('openTable', {
    players,
    userIds,
    settings: { ...waiting, ...settings } as typeof settings,
  });
  const { battleId } = table;
  const seatOf = (colour: string) => {
    const seat = table.seats.find((one) => one.colour === colour);
    if (!seat) throw new Error(`Nobody plays ${colour}`);
    return seat;
  };
  return {
    seatOf,
    /** Puts pawns on board positions, and gives a player the turn and its die. */
    async arrange({ playerId }: Seat, pawns: Record<string, number>, die: number) {
      const read = () => control.run('readMatch', { battleId });
      await expect.poll(async () => (await read()).stage).toBe('running');
      // A press must not meet the die of a turn that ends here.
      const bot = (await read()).players.find(({ isBot }) => isBot);
      await control.run('setMatch', { battleId, turnOf: bot?.playerId });
      await expect(page.getByRole('button', { name: 'Roll the die' })).toBeHidden();
      await control.run('nextDice', { battleId, playerId, values: [die] });
      await control.run('setMatch', { battleId, pawns, turnOf: playerId });
    },
    score: ({ playerId }: Seat, score: number) =>
      control.run('pushFrame', {
        battleId,
        type: SERVER_MSG_TYPE.scoreInfo,
        message: { playerId, score, scoreMessage: JSON.stringify({ dieRoll: score, extra: 0 }) },
      }),
    /** Breaks a player's line, and waits until the app has another one. */
    async cut({ playerId }: Seat) {
      const line = { kind: 'table', userId: playerId } as const;
      const lines = async () =>
        (await control.run('readMatch', { battleId })).players.find((player) => player.playerId === playerId)
          ?.connections;
      await control.run('cutSocket', { ...line, refuseMs: LONG_MS });
      await expect.poll(lines).toBe(0);
      await control.run('cutSocket', line);
      await expect.poll(lines).toBe(1);
    },
    read: () => control.run('readMatch', { battleId }),
    /** What the server has heard from a player since the latest turn of theirs began, without its times. */
    async heardFrom({ playerId }: Seat) {
      const { log } = await control.run('readMatch', { battleId });
      const own = log.filter((entry) => entry.playerId === playerId);
      const turnId = own.at(-1)?.turnId;
      return own.filter((entry) => entry.turnId === turnId).map(({ what }) => what);
    },
  };
}

export async function takeSeat(page: Page, seat: Seat) {
  await signIn(page);
  await openSeat(page, seat);
}

/** The page address of a seat. */
export async function linkTo(page: Page, seat: Seat) {
  const { host } = new URL((await page.request.get('/api/health')).url());
  return `/table?battleURL=${encodeURIComponent(`ws://${host}${seat.socketPath}`)}`;
}

/** In a wide window the app runs in a frame. */
export async function openSeat(page: Page, seat: Seat, app: Pick<Page, 'getByLabel'> = page) {
  await page.goto(await linkTo(page, seat));
  await expect(app.getByLabel('Board')).toBeVisible();
}

export const rollDie = (page: Page) => page.getByRole('button', { name: 'Roll the die' }).tap();

/** The column and row of a pawn's cell as this page draws it, from the top left. */
export async function cellOf(page: Page, pawnId: string) {
  const board = await boardOf(page);
  const pawn = await page.getByTestId(`pawn ${pawnId}`).boundingBox();
  if (!pawn) throw new Error(`No pawn ${pawnId}`);
  return [Math.round((pawn.x - board.x) / board.cell), Math.round((pawn.y - board.y) / board.cell)];
}

export async function boardOf(page: Page) {
  const picture = await page.getByLabel('Board').boundingBox();
  if (!picture) throw new Error('No board');
  const { x, y, width, height } = picture;
  return { x, y: y + (height - width) / 2, cell: width / 15 };
}

/** Touches the middle of a cell, or so many cells above it. */
export async function tapCell(page: Page, [column = 0, row = 0]: number[], cellsAbove = 0) {
  const { x, y, cell } = await boardOf(page);
  await page.touchscreen.tap(x + (column + 0.5) * cell, y + (row + 0.5 - cellsAbove) * cell);
}
