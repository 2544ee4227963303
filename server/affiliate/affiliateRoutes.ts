/*
 * Takes a user from uploading documents to applying and reading back the status and details. An
 * upload is stored in memory under a random id, and its URL goes into the application, which
 * counts only documents of the same user. `parseApplication` and `applicationRefusal` check the
 * form before `affiliates` stores it and `referrals` takes on the new code. Handlers take the user
 * from `response.locals`, which `requireSession` fills, and not from the request body.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/accounts';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { filesOf, parseForm, readFormBytes } from '../http/readForm';
import { dayOf } from '../indianTime';
import { GAME_TYPE, PAYOUT_PERCENTAGE } from './AffiliateEarnings';
import { DOCUMENT_TYPES } from './affiliates';
import { applicationRefusal, parseApplication } from './applicationRefusal';

interface StoredDocument {
  /** The id of the user who uploaded it. */
  owner: number;
  /**
   * The media type from the upload, sent back as the Content-Type of the document.
   */
  type: string;
  bytes: Buffer;
}

/** The app's number for the terms "a share of the entry fees that followers pay". */
const BY_ENTRY_FEE = 1;
/**
 * Gives the Indian calendar day of a time, so 18:30 UTC on 4 September 1990 becomes
 * 1990-09-05T00:00:00+05:30. A missing time stays undefined.
 */
const startOfDayText = (time?: number) => time && `${dayOf(time)}T00:00:00+05:30`;

/** How users become affiliates: they upload documents, apply, and follow the status of their application. */
export const affiliateRoutes: Feature = (world, app) => {
  const { affiliates, referrals } = world;
  // Held in memory only, so document URLs stop working when the server restarts.
  const documents = new Map<string, StoredDocument>();
  const signedIn = requireSession(world);
  world.control.on('setAffiliate', ({ userId, status }) => affiliates.decide(userId, status));

  app.get('/api/influencer/getInfluencerStatus', signedIn, (_request, response) => {
    const status = { currentInfluencerStatus: affiliates.statusOf(response.locals.userId) };
    // Some versions of the app read the status from `data`, others from the top level.
    succeed(response, { ...status, data: status });
  });

  app.post('/api/influencer/addPotentialInfluencer', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const application = parseApplication(request.body);
    // Only the last part of the URL, the document's id, is looked up. An unknown id has no owner
    // and so counts as not their own.
    const isOwnDocument = (address: string) => documents.get(address.split('/').at(-1) ?? '')?.owner === userId;
    const isCodeFree = (code: string) => referrals.isFree(code, userId);
    // Every status except ABSENT blocks an application, also one that `setAffiliate` gave to a
    // user who never applied.
    const hasApplied = affiliates.statusOf(userId) !== 'ABSENT';
    const message = hasApplied
      ? 'You have already applied.'
      : applicationRefusal(application, { now: world.clock.now(), isCodeFree, isOwnDocument });
    if (message) return void refuse(response, { code: 400, message }, 400);
    // Nothing is stored until all checks have passed. There is no `await` between the checks and
    // these two calls, so a second request can't slip in between.
    affiliates.apply(userId, application);
    referrals.choose(userId, String(application.referralPromoCode));
    succeed(response);
  });

  app.get('/api/influencer/getInfluencerById', signedIn, (_request, response) => {
    const { displayName, email, mobile, userId } = world.accounts.find(response.locals.userId) as Account;
    // Parsing again restores the field types, and gives no fields for a user without an
    // application. The spread below replaces the account's name and email with those of the
    // application, while the code comes from `referrals`.
    const { panHolderDobEpoch, ...application } = parseApplication(affiliates.applicationOf(userId));
    const influencer = {
      affliateEntityName: displayName,
      email,
      ...application,
      referralPromoCode: referrals.codeOf(userId),
      panHolderDob: startOfDayText(panHolderDobEpoch),
      activationTimestamp: startOfDayText(affiliates.activatedAt(userId)),
      totalActiveFollowers: referrals.invitedBy(userId, 'follower').length,
      gameWisePayoutDetails: [
        { gameType: GAME_TYPE.casual, termModel: BY_ENTRY_FEE, payoutPercentage: PAYOUT_PERCENTAGE },
        { gameType: GAME_TYPE.fantasy, termModel: BY_ENTRY_FEE, payoutPercentage: PAYOUT_PERCENTAGE },
      ],
    };
    succeed(response, { data: { mobile, influencer } });
  });

  app.post('/api/user/upload', readFormBytes, signedIn, async (request, response) => {
    const form = await parseForm(request);
    const [image] = await filesOf(form, 'image');
    // A missing form or field becomes the text "undefined" or "null", which is no document type
    // and is refused below.
    const docType = String(form?.get('docType'));
    if (!image?.type?.startsWith('image/') || !DOCUMENT_TYPES.includes(docType)) {
      return void refuse(response, { code: 400, message: 'Choose a picture of your document.' }, 400);
    }
    const id = randomUUID();
    // The type must start with "image/", because the document is later served with it.
    documents.set(id, { owner: response.locals.userId, type: image.type, bytes: image.bytes });
    succeed(response, { fileUrl: `${originOf(request)}/api/user/document/${id}` });
  });

  app.get('/api/user/document/:id', signedIn, (request, response) => {
    const document = documents.get(String(request.params.id));
    // Answer 404, so that nobody can find out whether another user's document exists.
    if (!document || document.owner !== response.locals.userId) return void response.status(404).end();
    // Browsers must keep to the stored type and must not cache identity documents.
    response.set({ 'X-Content-Type-Options': 'nosniff', 'Cache-Control': 'no-store' });
    response.type(document.type).send(document.bytes);
  });

  app.get('/api/bfm/referrals', signedIn, (_request, response) => {
    const { userId } = response.locals;
    // This count isn't limited to followers, unlike `totalActiveFollowers` above.
    succeed(response, { promoCode: referrals.codeOf(userId), totalReferrals: referrals.invitedBy(userId).length });
  });
};
