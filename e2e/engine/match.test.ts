import { store } from '@/src/app/store';
import { closeConnection } from '@/src/gameTable/engine/clientActions';
import { CLOSE_TYPE } from '@/src/gameTable/engine/enumerations';
import { EnginePlayer, until } from './EnginePlayer';
import { type LocalServer, startLocalServer } from './localServer';

/** A match in a second or two. */
const QUICK = { startDelayMs: 20, fillSeatsMs: 100, botDelayMs: [0, 5], cellMs: 1, captureMs: 1, noMoveMs: 1 } as const;

let server: LocalServer;
beforeAll(async () => {
  server = await startLocalServer();
});
afterAll(() => server.stop());

test('plays', async () => {
  const { battleId, seats } = await server.run('openTable', {
    players: 4,
    settings: { ...QUICK, botDelayMs: [0, 5], matchMs: 2000 },
  });
  const player = new EnginePlayer(`ws://${server.host}${seats[0]?.socketPath}`);
  const result = await player.result();
  player.stop();
  const report = await server.run('readMatch', { battleId });
  console.log(JSON.stringify(result), JSON.stringify(report.placings), report.log.length);
  closeConnection(CLOSE_TYPE.NO_RECONN);
}, 30000);
