import { CLOSE_TYPE } from '@/protocol/tableValues';
import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';

/** The table socket, and the HTTP call that forfeits a match. */
export const tableRoutes: Feature = (world, app) => {
  const { sockets, tables } = world;
  sockets.addRoute({
    kind: 'table',
    matches: (pathname) => pathname.startsWith('/table'),
    authenticate: ({ search }) => tables.seatForUrl(search)?.playerId,
    onConnect: (connection, { search }) => tables.seatForUrl(search)?.match.connect(connection),
    rejectCode: CLOSE_TYPE.NO_RECONN,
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
