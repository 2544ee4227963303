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
import { ADDRESS_REASON, type AddressDocument, DOCUMENT, type DocumentVerdict, HOLDER_NAME } from './documents';
import { ADDRESS_METHODS } from './kycReply';
import { Tasks } from './tasks';

const LAST_AADHAAR_DIGITS = '4821';

/** A request to read a player's Aadhaar card. */
interface Consent {
  /** The state in which the player says they live. */
  state: string;
  /** Missing until the player has agreed on the consent page. */
  verdict?: DocumentVerdict;
}

/** Converts a document into the fields that the app reads. */
const documentFields = (document?: AddressDocument) => {
  if (!document) return {};
  const { documentType, documentNumber, ...rest } = document;
  return { ...rest, [documentType === DOCUMENT.aadhaar ? 'aadharNumber' : 'voterId']: documentNumber };
};

/** The number that is read from the user's card. Its last digit is one that `voterVerdict` accepts. */
const voterIdOf = ({ userId }: Account) => `ZVQ${String(userId).padStart(6, '0')}7`;

/** Returns the state on the card. The server cannot read images, so the file name of the card's front decides. */
function readState(fileName: string, chosen: string): string {
  if (fileName.includes('banned')) return BANNED_STATES[0] ?? chosen;
  if (fileName.includes('other')) {
    return INDIAN_STATES.find((state) => state !== chosen && !BANNED_STATES.includes(state)) ?? chosen;
  }
  return chosen;
}

/** Simulates the check of a voter ID. If its state is accepted, the last digit of its number decides. */
function voterVerdict(voterId: string, stateOnCard: string, confirmedState: string): DocumentVerdict {
  if (BANNED_STATES.includes(stateOnCard)) {
    return { status: KYC.rejected, reasonCode: ADDRESS_REASON.bannedStateOnVoterId };
  }
  if (stateOnCard !== confirmedState) {
    return { status: KYC.rejected, reasonCode: ADDRESS_REASON.notTheChosenState };
  }
  if (voterId.endsWith('5')) return { status: KYC.rejected, reasonCode: ADDRESS_REASON.wrongNumber };
  return { status: voterId.endsWith('2') ? KYC.inReview : KYC.verified };
}

const textOf = (value: unknown) => String(value ?? '').trim();
/** Normalises the number, so that a card is recognised however its number was typed. */
const normalizeVoterId = (value: unknown) =>
  String(value ?? '')
    .replace(/[\s\p{P}]/gu, '')
    .toUpperCase();

/** Verifies a player's address: by consent to read their Aadhaar card, or by pictures of their voter ID. */
export const addressRoutes: Feature = (world, app) => {
  const { identity } = world;
  const signedIn = requireSession(world);
  const consents = new Tasks<Consent>();
  /** By the key in the consent page's URL: that page stands in for a service that doesn't know the session. */
  const consentsByKey = new Map<string, Consent>();
  const voterIdReadings = new Tasks<{ state: string }>();

  // These two responses have no envelope.
  app.get('/api/landing/address', signedIn, (_request, response) => {
    response.json({ addressDocs: ADDRESS_METHODS });
  });
  // Players can't verify their address while their PAN is in review, so the app asks for that first.
  app.get('/api/user/status', signedIn, (request, response) => {
    const pan = request.query.document === 'pan' ? identity.panOf(response.locals.userId) : undefined;
    response.json({ panStatus: pan?.status ?? KYC.notDone });
  });

  app.get('/api/address/status', signedIn, (_request, response) => {
    const documents = identity.addressesOf(response.locals.userId);
    const fieldsOf = (type: number) => documentFields(documents.find(({ documentType }) => documentType === type));
    succeed(response, { aadhar: fieldsOf(DOCUMENT.aadhaar), voter: fieldsOf(DOCUMENT.voterId) });
  });

  app.post('/api/address/v1/aadhar/link-generate', readJson, signedIn, (request, response) => {
    const state = textOf(request.body?.state);
    if (!isIndianState(state) || BANNED_STATES.includes(state)) return void succeed(response, { success: false });
    const taskId = consents.open(response.locals.userId, { state });
    const key = randomUUID();
    consentsByKey.set(key, consents.find(response.locals.userId, taskId) as Consent);
    succeed(response, { success: true, taskId, link: `${originOf(request)}/consent/begin/${key}` });
  });

  // These pages stand in for DigiLocker. The app knows the first by "oauth_partner/register" in its URL and its title.
  app.get('/consent/begin/:key', ({ params }, response) => {
    response.redirect(`/consent/oauth_partner/register?key=${encodeURIComponent(params.key)}`);
  });
  app.get('/consent/oauth_partner/register', (_request, response) => void response.send(consentPage));
  // The app recognises the player's answer by the address: "callback" if they agreed, otherwise "end" with an error.
  app.get('/consent/end', (_request, response) => void response.send(consentDonePage));
  app.get('/consent/callback', (_request, response) => void response.send(consentDonePage));
  app.post('/consent/give', readJson, (request, response) => {
    const consent = consentsByKey.get(textOf(request.body?.key));
    const outcome = CONSENT_OUTCOMES.find(({ name }) => name === request.body?.verdict);
    if (!consent || !outcome) return void response.status(404).end();
    consent.verdict ??= outcome.verdict;
    response.status(204).end();
  });

  // The response is empty until the player has agreed on the consent page.
  app.post('/api/address/v1/aadhar/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const consent = consents.find(userId, request.body?.taskId);
    if (!consent?.verdict) return void succeed(response, {});
    const dob = consent.verdict.reasonCode === ADDRESS_REASON.minor ? '31/01/2015' : '31/01/1990';
    const details = { documentType: DOCUMENT.aadhaar, name: HOLDER_NAME, dob, documentNumber: LAST_AADHAAR_DIGITS };
    const document = { ...details, state: consent.state, ...consent.verdict };
    identity.storeAddress(userId, document);
    succeed(response, { aadhar: documentFields(document) });
  });

  // This response has no envelope either.
  app.post('/api/address/v1/voter/extract', readFormBytes, signedIn, async (request, response) => {
    const { userId } = response.locals;
    const [front, back] = await filesOf(await parseForm(request), 'images');
    const chosenState = textOf(request.query.state);
    const fail = (message: string) => void response.json({ success: false, message });
    if (!front?.type || !back?.type) return fail('Choose a picture or a PDF of both sides of your card.');
    if (!isIndianState(chosenState)) return fail('We do not know this state.');
    const fileName = front.name.toLowerCase();
    if (fileName.includes('fail')) return fail('We could not read your voter ID. Please take sharper pictures.');
    const state = readState(fileName, chosenState);
    const taskId = voterIdReadings.open(userId, { state });
    const voterId = voterIdOf(world.accounts.find(userId) as Account);
    const data = { name: HOLDER_NAME, voterId, state, taskId, isStateMismatch: state !== chosenState };
    response.json({ success: true, data });
  });

  app.post('/api/address/v1/voter/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const { taskId, voterId, name, state } = request.body ?? {};
    const reading = voterIdReadings.find(userId, taskId);
    const [holder, documentNumber] = [textOf(name), normalizeVoterId(voterId)];
    if (!reading || !holder || !documentNumber) {
      return void refuse(response, { code: 400, message: 'This upload has expired. Please upload your card again.' });
    }
    // The state comes from the server's own reading of the card: the app could send any.
    const verdict = identity.isVoterIdTaken(userId, documentNumber)
      ? { status: KYC.rejected, reasonCode: ADDRESS_REASON.usedByAnotherAccount }
      : voterVerdict(documentNumber, reading.state, textOf(state));
    const details = { documentType: DOCUMENT.voterId, name: holder, dob: '', documentNumber, state: reading.state };
    const document = { ...details, ...verdict };
    identity.storeAddress(userId, document);
    succeed(response, documentFields(document));
  });
};
