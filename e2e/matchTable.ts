import { SERVER_MSG_TYPE } from '../protocol/tableMessages';
import type { ControlCommands, OpenedTable } from '../server/control/contract';
import { controlOf } from './control';
import { signIn } from './signIn';
import { expect, type Page } from './test';

type Seat = OpenedTable['seats'][number];

/** Longer than any test. */
export const LONG_MS = 600_000;

interface MatchOptions {
  players: 2 | 4;
  settings?: ControlCommands['openTable']['settings'];
  /** The users who get the first seats. Anyone with its URL can take one of the others. */
  userIds?: number[];
}

/** Opens a match, with bots on the seats that no page takes. Nothing happens in it unless the test causes it. */
export async function openMatch(page: Page, { players, settings, userIds = [] }: MatchOptions) {
  const control = controlOf(page.request);
  const slowSettings: MatchOptions['settings'] = {
    startDelayMs: 200,
    fillSeatsMs: 1_000,
    arrivalMs: LONG_MS,
    turnMs: LONG_MS,
    botDelayMs: [LONG_MS, LONG_MS],
  };
  const table = await control.run('openTable', { players, userIds, settings: { ...slowSettings, ...settings } });
  const { battleId } = table;
  const seatOf = (colour: string) => {
    const seat = table.seats.find((candidate) => candidate.colour === colour);
    if (!seat) throw new Error(`Nobody plays ${colour}`);
    return seat;
  };
  return {
    seatOf,
    /**
     * Gives a player the turn. The die will show this number, and the pawns ("g1" is green's first one) are moved to
     * these board positions: 1 to 52 along the ring, 53 to 72 on the home stretches, 73 to 76 in the centre.
     */
    async giveTurn({ playerId }: Seat, { die, pawns = {} }: { die: number; pawns?: Record<string, number> }) {
      const read = () => control.run('readMatch', { battleId });
      await expect.poll(async () => (await read()).stage).toBe('running');
      // Give the turn to a bot first, so that a tap cannot hit the die of the player's previous turn.
      const bot = (await read()).players.find(({ isBot }) => isBot);
      await control.run('setMatch', { battleId, turnOf: bot?.playerId });
      await expect(page.getByRole('button', { name: 'Roll the die' })).toBeHidden();
      await control.run('nextDice', { battleId, playerId, values: [die] });
      await control.run('setMatch', { battleId, pawns, turnOf: playerId });
    },
    sendScore: ({ playerId }: Seat, score: number) =>
      control.run('pushFrame', {
        battleId,
        type: SERVER_MSG_TYPE.scoreInfo,
        message: { playerId, score, scoreMessage: JSON.stringify({ dieRoll: score, extra: 0 }) },
      }),
    /** Cuts a player's connection, and waits until the app has reconnected. */
    async reconnect({ playerId }: Seat) {
      // The server identifies table sockets by the id of their player.
      const socket = { kind: 'table', userId: playerId } as const;
      const countConnections = async () =>
        (await control.run('readMatch', { battleId })).players.find((player) => player.playerId === playerId)
          ?.connections;
      await control.run('cutSocket', { ...socket, refuseMs: LONG_MS });
      await expect.poll(countConnections).toBe(0);
      // Without `refuseMs`, this allows new connections again.
      await control.run('cutSocket', socket);
      await expect.poll(countConnections).toBe(1);
    },
    read: () => control.run('readMatch', { battleId }),
    /** Returns what the server has logged for a player in the latest turn that has any entries, without the times. */
    async turnLogOf({ playerId }: Seat) {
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

/** Returns the page's address for a seat. */
export async function seatUrl(page: Page, seat: Seat) {
  const { host } = new URL((await page.request.get('/api/health')).url());
  return `/table?battleURL=${encodeURIComponent(`ws://${host}${seat.socketPath}`)}`;
}

/** Opens the table of a seat. In a wide window, pass the frame that the app runs in as `app`. */
export async function openSeat(page: Page, seat: Seat, app: Pick<Page, 'getByLabel'> = page) {
  await page.goto(await seatUrl(page, seat));
  await expect(app.getByLabel('Board', { exact: true })).toBeVisible();
}

export const rollDie = (page: Page) => page.getByRole('button', { name: 'Roll the die' }).tap();

/** Returns the column and row of a pawn's cell as drawn on this page, counted from the top left. */
export async function cellOf(page: Page, pawnId: string) {
  const board = await boardOf(page);
  const pawn = await page.getByTestId(`pawn ${pawnId}`).boundingBox();
  if (!pawn) throw new Error(`No pawn ${pawnId}`);
  return [Math.round((pawn.x - board.x) / board.cell), Math.round((pawn.y - board.y) / board.cell)];
}

/** Returns the board's top left corner on this page, and the width of a cell. */
export async function boardOf(page: Page) {
  const picture = await page.getByLabel('Board', { exact: true }).boundingBox();
  if (!picture) throw new Error('No board');
  const { x, y, width, height } = picture;
  // The picture has a margin above and below the 15 x 15 cells.
  return { x, y: y + (height - width) / 2, cell: width / 15 };
}

/** Taps the middle of a cell, or a point this many cells above it. */
export async function tapCell(page: Page, [column = 0, row = 0]: number[], cellsAbove = 0) {
  const { x, y, cell } = await boardOf(page);
  await page.touchscreen.tap(x + (column + 0.5) * cell, y + (row + 0.5 - cellsAbove) * cell);
}
