import { randomUUID } from 'node:crypto';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { filesOf, formOf, readFormBytes } from '../http/readForm';
import { DOCUMENT_TYPES } from './affiliates';

interface StoredDocument {
  owner: number;
  type: string;
  bytes: Buffer;
}

/** The programme for players who bring others. Nobody has earned anything yet, so its lists are empty. */
export const affiliateRoutes: Feature = (world, app) => {
  const { affiliates } = world;
  const documents = new Map<string, StoredDocument>();
  const signedIn = requireSession(world);
  world.control.on('setAffiliate', ({ userId, status }) => affiliates.decide(userId, status));

  app.get('/api/influencer/getInfluencerStatus', signedIn, (_request, response) => {
    succeed(response, { currentInfluencerStatus: affiliates.statusOf(response.locals.userId) });
  });

  app.post('/api/influencer/addPotentialInfluencer', readJson, signedIn, (request, response) => {
    if (affiliates.apply(response.locals.userId, request.body ?? {})) succeed(response);
    else refuse(response, { code: 400, message: 'You have already applied.' });
  });

  app.get('/api/influencer/getInfluencerById', signedIn, (_request, response) => {
    const { userId } = response.locals;
    const influencer = { ...affiliates.applicationOf(userId), referralCode: world.referrals.codeOf(userId) };
    succeed(response, { influencer });
  });

  app.post('/api/user/upload', readFormBytes, signedIn, async (request, response) => {
    const form = await formOf(request);
    const [image] = await filesOf(form, 'image');
    const docType = String(form?.get('docType'));
    if (!image?.type?.startsWith('image/') || !DOCUMENT_TYPES.includes(docType)) {
      return void refuse(response, { code: 400, message: 'Choose a picture of your document.' }, 400);
    }
    const id = randomUUID();
    documents.set(id, { owner: response.locals.userId, type: image.type, bytes: image.bytes });
    succeed(response, { fileUrl: `${originOf(request)}/api/user/document/${id}` });
  });

  app.get('/api/user/document/:id', signedIn, (request, response) => {
    const document = documents.get(String(request.params.id));
    // Somebody else's papers do not even exist.
    if (!document || document.owner !== response.locals.userId) return void response.status(404).end();
    response.set({ 'X-Content-Type-Options': 'nosniff', 'Cache-Control': 'no-store' });
    response.type(document.type).send(document.bytes);
  });

  app.get('/bfm/influencer/lifeTime/summary', signedIn, (_request, response) => void succeed(response, {}));
  app.get('/bfm/influencer/summary', signedIn, (_request, response) => {
    succeed(response, { summary: [], numberOfMatches: 0 });
  });
  app.get('/bfm/influencer/allGame/summary', signedIn, (_request, response) => {
    succeed(response, { gameWiseDetails: [] });
  });
  app.get('/bfm/influencer/download/summary', signedIn, (_request, response) => void succeed(response, {}));
  app.get(
    '/bfm/influencer/download/matchSpecificSummary',
    signedIn,
    (_request, response) => void succeed(response, {}),
  );

  app.get('/api/bfm/referrals', signedIn, (_request, response) => {
    const friends = world.referrals.broughtBy(response.locals.userId);
    succeed(response, { referralCode: world.referrals.codeOf(response.locals.userId), totalReferrals: friends.length });
  });
};
