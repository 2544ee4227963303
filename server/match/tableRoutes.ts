import { CLOSE_TYPE } from '@/protocol/tableValues';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';

/** The table socket, and the HTTP calls that open a practice table and forfeit any match. */
export const tableRoutes: Feature = (world, app) => {
  const { sockets, tables } = world;
  sockets.addRoute({
    kind: 'table',
    matches: (pathname) => pathname.startsWith('/table'),
    authenticate: ({ search }) => tables.seatForUrl(search)?.playerId,
    onConnect: (connection, { search }) => tables.seatForUrl(search)?.match.connect(connection),
    rejectCode: CLOSE_TYPE.NO_RECONN,
  });

  app.post('/api/casual/v1/practiceTable', requireSession(world), readJson, (request, response) => {
    const players = request.body?.players ?? 2;
    if (![2, 3, 4].includes(players)) {
      return void refuse(response, { code: 400, message: 'A table has two to four players' }, 400);
    }
    const table = tables.open({ players, userIds: [response.locals.userId], isPractice: true });
    if ('unpaid' in table) throw new Error('Practice costs nothing');
    const seats = table.seats.map(({ playerId, colour, socketPath }) => ({
      playerId,
      colour,
      battleURL: originOf(request).replace(/^http/, 'ws') + socketPath,
    }));
    const own = seats.find(({ playerId }) => playerId === response.locals.userId);
    succeed(response, { battleId: table.battleId, battleURL: own?.battleURL, seats });
  });

  app.post('/api/casual/v1/forfeitPartnerGame', requireSession(world, 401), readJson, (request, response) => {
    const seat = tables.seatForUrl(String(request.body?.wsUrl));
    const isOwn = seat?.playerId === response.locals.userId;
    const hasForfeited = Boolean(isOwn && seat?.match.leave(seat.playerId));
    const stage = isOwn ? seat?.match.stage : undefined;
    // A match that is left before it starts may have been cancelled. In that case the fees are refunded.
    succeed(response, { done: hasForfeited, isCancelled: stage?.name === 'over' && stage.outcome.isCancelled });
  });
};
