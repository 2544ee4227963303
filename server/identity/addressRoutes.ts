import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/accounts';
import { KYC } from '../accounts/accounts';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { filesOf, parseForm, readFormBytes } from '../http/readForm';
import { BANNED_STATES } from '../location/locationBlock';
import { INDIAN_STATES, isIndianState } from '../location/placeAt';
import { CONSENT_OUTCOMES, consentDonePage, consentPage } from './consentPages';
import { type AddressDocument, DOCUMENT, type DocumentVerdict } from './documents';
import { ADDRESS_METHODS } from './kycReply';
import { Tasks } from './tasks';

const HOLDER = 'Asha Rao';
const LAST_DIGITS = '4821';
const BANNED_STATE = 452;
const OTHER_STATE = 454;
const TAKEN = 115;
const WRONG_NUMBER = 512;

/** A requested consent. Without `end` the user has not responded yet. */
interface Consent {
  state: string;
  end?: DocumentVerdict;
}

/** Converts a document into the fields that the app reads. */
const documentFields = (document?: AddressDocument) => {
  if (!document) return {};
  const { documentType, documentNumber, ...rest } = document;
  return { ...rest, [documentType === DOCUMENT.aadhaar ? 'aadharNumber' : 'voterId']: documentNumber };
};

const voterIdOf = ({ userId }: Account) => `ZVQ${String(userId).padStart(6, '0')}7`;

/** The server cannot read images: the file name of the front decides which state is on the card. */
function readState(front: string, chosen: string): string {
  if (front.includes('banned')) return BANNED_STATES[0] ?? chosen;
  if (front.includes('other')) {
    return INDIAN_STATES.find((state) => state !== chosen && !BANNED_STATES.includes(state)) ?? chosen;
  }
  return chosen;
}

function voterVerdict(voterId: string, onCard: string, confirmed: string): DocumentVerdict {
  if (BANNED_STATES.includes(onCard)) return { status: KYC.rejected, reasonCode: BANNED_STATE };
  if (onCard !== confirmed) return { status: KYC.rejected, reasonCode: OTHER_STATE };
  if (voterId.endsWith('5')) return { status: KYC.rejected, reasonCode: WRONG_NUMBER };
  return { status: voterId.endsWith('2') ? KYC.inReview : KYC.verified };
}

const textOf = (value: unknown) => String(value ?? '').trim();
/** Normalises the number, so that a card is recognised however its number was typed. */
const normalizeVoterId = (value: unknown) =>
  String(value ?? '')
    .replace(/[\s\p{P}]/gu, '')
    .toUpperCase();

/** Address verification: by consent to read the Aadhaar card, or by both sides of a voter ID. */
export const addressRoutes: Feature = (world, app) => {
  const { identity } = world;
  const signedIn = requireSession(world);
  const consents = new Tasks<Consent>();
  /** By the key in the page's URL: on a phone the page has no session of its own. */
  const pages = new Map<string, Consent>();
  const readings = new Tasks<{ state: string }>();

  // These two responses have no envelope.
  app.get('/api/landing/address', signedIn, (_request, response) => {
    response.json({ addressDocs: ADDRESS_METHODS });
  });
  app.get('/api/user/status', signedIn, (request, response) => {
    const pan = request.query.document === 'pan' ? identity.panOf(response.locals.userId) : undefined;
    response.json({ panStatus: pan?.status ?? KYC.notDone });
  });

  app.get('/api/address/status', signedIn, (_request, response) => {
    const documents = identity.addressesOf(response.locals.userId);
    const last = (type: number) => documentFields(documents.find(({ documentType }) => documentType === type));
    succeed(response, { aadhar: last(DOCUMENT.aadhaar), voter: last(DOCUMENT.voterId) });
  });

  app.post('/api/address/v1/aadhar/link-generate', readJson, signedIn, (request, response) => {
    const state = textOf(request.body?.state);
    if (!isIndianState(state) || BANNED_STATES.includes(state)) return void succeed(response, { success: false });
    const taskId = consents.open(response.locals.userId, { state });
    const key = randomUUID();
    pages.set(key, consents.find(response.locals.userId, taskId) as Consent);
    succeed(response, { success: true, taskId, link: `${originOf(request)}/consent/begin/${key}` });
  });

  app.get('/consent/begin/:key', ({ params }, response) => {
    response.redirect(`/consent/oauth_partner/register?key=${encodeURIComponent(params.key)}`);
  });
  app.get('/consent/oauth_partner/register', (_request, response) => void response.send(consentPage));
  app.get('/consent/end', (_request, response) => void response.send(consentDonePage));
  app.get('/consent/callback', (_request, response) => void response.send(consentDonePage));
  app.post('/consent/give', readJson, (request, response) => {
    const consent = pages.get(textOf(request.body?.key));
    const end = CONSENT_OUTCOMES.find(({ name }) => name === request.body?.verdict);
    if (!consent || !end) return void response.status(404).end();
    consent.end ??= end.verdict;
    response.status(204).end();
  });

  app.post('/api/address/v1/aadhar/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const consent = consents.find(userId, request.body?.taskId);
    if (!consent?.end) return void succeed(response, {});
    const dob = consent.end.reasonCode === 475 ? '31/01/2015' : '31/01/1990';
    const read = { documentType: DOCUMENT.aadhaar, name: HOLDER, dob, documentNumber: LAST_DIGITS };
    const document = { ...read, state: consent.state, ...consent.end };
    identity.storeAddress(userId, document);
    succeed(response, { aadhar: documentFields(document) });
  });

  // This response has no envelope either.
  app.post('/api/address/v1/voter/extract', readFormBytes, signedIn, async (request, response) => {
    const { userId } = response.locals;
    const [front, back] = await filesOf(await parseForm(request), 'images');
    const chosen = textOf(request.query.state);
    const fail = (message: string) => void response.json({ success: false, message });
    if (!front?.type || !back?.type) return fail('Choose a picture or a PDF of both sides of your card.');
    if (!isIndianState(chosen)) return fail('We do not know this state.');
    const name = front.name.toLowerCase();
    if (name.includes('fail')) return fail('We could not read your voter ID. Please take sharper pictures.');
    const state = readState(name, chosen);
    const taskId = readings.open(userId, { state });
    const voterId = voterIdOf(world.accounts.find(userId) as Account);
    const data = { name: HOLDER, voterId, state, taskId, isStateMismatch: state !== chosen };
    response.json({ success: true, data });
  });

  app.post('/api/address/v1/voter/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const { taskId, voterId, name, state } = request.body ?? {};
    const reading = readings.find(userId, taskId);
    const [holder, documentNumber] = [textOf(name), normalizeVoterId(voterId)];
    if (!reading || !holder || !documentNumber) {
      return void refuse(response, { code: 400, message: 'This upload has expired. Please upload your card again.' });
    }
    // Only what was read from the card counts, whatever the app sends.
    const verdict = identity.isVoterIdTaken(userId, documentNumber)
      ? { status: KYC.rejected, reasonCode: TAKEN }
      : voterVerdict(documentNumber, reading.state, textOf(state));
    const read = { documentType: DOCUMENT.voterId, name: holder, dob: '', documentNumber, state: reading.state };
    const document = { ...read, ...verdict };
    identity.storeAddress(userId, document);
    succeed(response, documentFields(document));
  });
};
