import { writeSync } from 'node:fs';
import { encodeServerFrame, type ServerBodyInit } from '@/protocol/tableFrames';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { store } from '@/src/core/store';
import { connectGameTable } from '@/src/gameTable/engine/connection/connectGameTable';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';

/** Measures the engine alone, from the bytes of a frame to the updated store. */

/** Passes a message from the server to the engine. */
let receive: (event: { data: ArrayBuffer }) => void = () => {};
class FakeSocket {
  static readonly OPEN = 1;
  set onmessage(handler: typeof receive) {
    receive = handler;
  }
  close() {}
}
Object.assign(globalThis, { WebSocket: FakeSocket });

const frame = <Type extends SERVER_MSG_TYPE>(type: Type, body: ServerBodyInit<Type>) => ({
  data: encodeServerFrame(type, body).buffer,
});

const CELL_COUNT = 76;
const COLOURS = ['green', 'yellow', 'blue', 'red'];
const pawnIds = COLOURS.flatMap((colour) => [1, 2, 3, 4].map((number) => `${colour[0]}${number}`));

/** Returns a message with the whole state of a table. Any `gameState` above 0 means that the match has started. */
const snapshot = (gameState: number) =>
  frame(SERVER_MSG_TYPE.GameState, {
    gameState,
    playerInfo: {
      playerId: 1,
      players: COLOURS.map((colour, index) => ({
        playerId: index + 1,
        name: colour,
        servVars: { color: `${colour}Piece`, dieRoll: '3', missMoves: '0', kills: '0', turnCount: '4' },
      })),
    },
    gameObject: pawnIds.map((id, index) => ({
      id,
      owner: Math.floor(index / 4) + 1,
      servVars: { pathIndex: String(index + 1), canSelect: 'false', shareSelf: '1', shareOpp: '0', score: '0' },
    })),
    turnInfo: { playerId: 1, turnId: 1, turnTime: 15_000, totalTurnTime: 15_000, serverTS: Date.now() },
    servVars: { isDiceRevealed: 'false', isTurnProcessed: 'false', playerSeating: '1,2,3,4' },
  });

const messagesOfTurn = (index: number) => {
  const playerId = (index % 4) + 1;
  const id = pawnIds[index % 16] ?? '';
  const servVars = { canSelect: 'true', shareSelf: '1', shareOpp: '0', score: '6' };
  return [
    frame(SERVER_MSG_TYPE.GameStateServVarUpdate, { servVars: { isDiceRevealed: 'false' }, timeElapsed: index }),
    frame(SERVER_MSG_TYPE.TurnInfo, { playerId, turnId: index, totalTurnTime: 15_000 }),
    frame(SERVER_MSG_TYPE.PlayerServVarUpdate, { playerId, servVars: { color: 'greenPiece', dieRoll: '6' } }),
    frame(SERVER_MSG_TYPE.GameObjectServVarUpdate, {
      gameObjects: pawnIds.slice(0, 4).map((pawn) => ({ id: pawn, servVars })),
    }),
    frame(SERVER_MSG_TYPE.ForcedPositionUpdate, {
      gameObjects: [{ id, props: { pathIndex: String((index % CELL_COUNT) + 1) } }],
    }),
    frame(SERVER_MSG_TYPE.scoreInfo, { playerId, score: 6, scoreMessage: '{"dieRoll":6,"extra":0}' }),
  ];
};

/** The current time in milliseconds. In Jest, performance.now() only counts whole ones. */
const now = () => Number(process.hrtime.bigint()) / 1e6;
/** Resolves when the engine has handled the messages so far, and the store is up to date. */
const storeUpdated = () => new Promise((resolve) => setImmediate(resolve));
const print = (label: string, value: string) => writeSync(1, `${label.padEnd(44)}${value}\n`);

const TURNS = 4000;
const SNAPSHOTS = 500;

test('measures the messages handled per second and the time to apply a snapshot', async () => {
  // The query of a table's address contains the match's id and a key: __g_key_ID_KEY.
  connectGameTable('ws://bench/table?__g_key_1_x&playerId=1');
  receive(snapshot(20));
  await storeUpdated();

  const turns = Array.from({ length: TURNS }, (_, index) => messagesOfTurn(index));
  const begin = now();
  for (const messages of turns) {
    for (const message of messages) receive(message);
    await storeUpdated();
  }
  const perSecond = turns.flat().length / ((now() - begin) / 1000);
  expect(store.getState().gameTable.turnInfo.turnId).toBe(TURNS - 1);
  print('Table messages handled a second', String(Math.round(perSecond)));

  const times: number[] = [];
  for (let index = 1; index <= SNAPSHOTS; index += 1) {
    const message = snapshot(index);
    const start = now();
    receive(message);
    await storeUpdated();
    times.push(now() - start);
    expect(store.getState().gameTable.gameState.gameState).toBe(index);
  }
  times.sort((a, b) => a - b);
  const percentile = (share: number) => `${(times[Math.floor(SNAPSHOTS * share)] ?? 0).toFixed(2)} ms`;
  gameTableVariables.GameTableWebsocketManager?.disposeWS();
  print('From a snapshot to a settled store', `${percentile(0.5)}, slowest of a hundred ${percentile(0.99)}`);
}, 60_000);
