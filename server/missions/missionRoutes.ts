import type { Request, Response } from 'express';
import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import { activeRecord, claimedRecords, pastRecords, rewardOf } from './missionRecords';

/** The mission service's responses have a status and data of their own, inside the `data` of the usual envelope. */
const sendResult = (response: Response, data: unknown) => succeed(response, { status: { success: true }, data });
const sendRefusal = (response: Response, message: string) =>
  succeed(response, { status: { success: false }, data: null, message });

/** The `exType` of this game's missions. The app can also ask for those of poker, which this server does not have. */
const ZAVE_MISSIONS = '2';

/** Terms for the free edition, which has no entry fees and no withdrawals. */
const FREE_TERMS = [
  'Your rewards are kept in My Wallet. You can play with them in the Pro app.',
  'Each reward can be claimed once, before its mission ends.',
];

/**
 * The lists of missions, and claiming a reward: the app first calls `claim`, which checks it, then `reward`, which
 * pays.
 */
export const missionRoutes: Feature = (world, app) => {
  const { accounts, missions, sessions } = world;
  const signedIn = requireSession(world);

  function serveList(
    request: Request,
    response: Response,
    list: (isFreeApp: boolean) => object[],
    extraFields?: object,
  ) {
    const { isBlocked: blocked, showKyc } = blockFlags(accounts.find(response.locals.userId) as Account, 'deposit');
    const isFreeApp = sessions.isFreeApp(sidOf(request));
    const listed = (request.query.exType ?? ZAVE_MISSIONS) === ZAVE_MISSIONS ? list(isFreeApp) : [];
    const shown = isFreeApp ? listed.map((mission) => ({ ...mission, tnc: FREE_TERMS })) : listed;
    sendResult(response, { list: shown, ...extraFields, blocked, showKyc });
  }

  /** Returns the missions that one page of the app shows, or all of them. */
  const activeOf = (request: Request, userId: number, isFreeApp: boolean, page?: number) =>
    missions
      .active(userId, isFreeApp)
      .filter(({ plan }) => page === undefined || plan.page === page)
      .map((progress) => activeRecord(world, userId, progress, originOf(request)));

  const rupeesEarnedBy = (userId: number) =>
    rupees(missions.claimed(userId).reduce((sum, { entry }) => sum + entry.paise, 0));

  app.get('/api/mission/v2/category', signedIn, (request, response) => {
    const { userId } = response.locals;
    serveList(request, response, (isFreeApp) => activeOf(request, userId, isFreeApp, Number(request.query.type)));
  });

  app.get('/api/mission/v3/active', signedIn, (request, response) => {
    const { userId } = response.locals;
    const total = rupeesEarnedBy(userId);
    serveList(request, response, (isFreeApp) => activeOf(request, userId, isFreeApp), { total });
  });

  app.get('/api/mission/v3/claimed', signedIn, (request, response) => {
    const { userId } = response.locals;
    serveList(request, response, () => claimedRecords(world, userId, originOf(request)));
  });

  app.get('/api/mission/v3/past', signedIn, (request, response) => {
    const { userId } = response.locals;
    serveList(request, response, (isFreeApp) => pastRecords(world, userId, originOf(request), isFreeApp));
  });

  app.get('/api/mission/claim/:id', signedIn, ({ params }, response) => {
    const { userId } = response.locals;
    const progress = missions.find(userId, String(params.id));
    if (progress?.state === 'claimable') sendResult(response, { txt1: rewardOf(world, userId, progress.plan) });
    else sendRefusal(response, missions.refusalOf(userId, String(params.id)));
  });

  app.get('/api/mission/reward/:id', signedIn, ({ params }, response) => {
    const { userId } = response.locals;
    if (missions.pay(userId, String(params.id))) sendResult(response, {});
    else sendRefusal(response, missions.refusalOf(userId, String(params.id)));
  });

  app.post('/api/mission/external/action', readJson, signedIn, ({ body }, response) => {
    missions.markLinkOpened(response.locals.userId, String(body?.id ?? ''));
    sendResult(response, {});
  });
};
