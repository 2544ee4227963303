import type { Response } from 'express';
import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { missionsFor, payReward, rewardOf } from './missions';

/** The mission service answers through the platform: its own status and result stand in the reply's `data`. */
const serve = (response: Response, data: unknown) => succeed(response, { status: { success: true }, data });
const serveRefusal = (response: Response) =>
  succeed(response, { status: { success: false }, data: null, message: 'This mission is not complete yet.' });

export const missionRoutes: Feature = (world, app) => {
  world.settings.provide('address_mission', () => ({ rewardRupees: 0 }));
  app.get('/api/mission/v2/category', requireSession(world), (request, response) => {
    const { userId } = response.locals;
    serve(response, missionsFor(world, userId, Number(request.query.type), originOf(request)));
  });

  app.get('/api/mission/claim/:id', requireSession(world), ({ params }, response) => {
    const reward = rewardOf(world, response.locals.userId, String(params.id));
    if (reward) serve(response, { txt1: reward });
    else serveRefusal(response);
  });

  app.get('/api/mission/reward/:id', requireSession(world), ({ params }, response) => {
    if (payReward(world, response.locals.userId, String(params.id))) serve(response, {});
    else serveRefusal(response);
  });
};
