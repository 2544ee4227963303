import { isDeepStrictEqual } from 'node:util';
import { KYC } from '../accounts/accounts';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { originOf } from '../http/originOf';
import { filesOf, parseForm, readFormBytes } from '../http/readForm';
import type { World } from '../world';
import { DocumentChecks } from './DocumentChecks';
import { type DocumentVerdict, isAdult, type PanDetails } from './documents';
import { PAN_IN_REVIEW } from './identity';
import { kycReply } from './kycReply';
import { type PanReading, readPanCard } from './readPanCard';
import { Tasks } from './tasks';

const PAN_NUMBER = /^[A-Z]{5}\d{4}[A-Z]$/;
const WRONG_DATE_OF_BIRTH = 202;
const CHECKING = 'We are checking your details. This takes a few minutes.';
const TAKEN_PAN =
  'This PAN card belongs to another account. Sign in with the mobile number of that account, or write to our support.';
const EXPIRED_UPLOAD = 'This upload has expired. Please upload your PAN card again.';

const textOf = (value: unknown) => String(value ?? '').trim();

interface PanUpload {
  /** What the server read from the card. The player can correct it before the check. */
  reading: PanReading;
  lastCheck?: { details: PanDetails; reply: object; isDecided: boolean };
}

const isReadAsMinor = ({ dob }: PanReading, now: number) => dob !== undefined && !isAdult(dob, now);

/** Simulates the check of a PAN card: the last letter of its number decides the result. */
function panVerdict(number: string, isFromMinor: boolean): DocumentVerdict {
  if (number.endsWith('R')) {
    const remark = 'The date of birth is not the one on your PAN card.';
    return { status: KYC.rejected, reasonCode: WRONG_DATE_OF_BIRTH, remark };
  }
  // If the card was read as a minor's, that or the corrected date of birth is wrong, so support has to review the card.
  if (isFromMinor || number.endsWith('W')) return { status: KYC.inReview, remark: PAN_IN_REVIEW };
  return { status: KYC.verified };
}

/** Returns why these details cannot be checked. `isCorrection`: they replace others whose check is still running. */
function panRefusal({ identity, clock }: World, userId: number, details: PanDetails, isCorrection: boolean) {
  const { name, dob, documentNumber } = details;
  const currentStatus = identity.panOf(userId)?.status;
  if (currentStatus === KYC.verified) return 'Your PAN card has been verified already.';
  if (currentStatus === KYC.inReview && !isCorrection) return CHECKING;
  if (!name) return 'Enter your name as on your PAN card.';
  if (!PAN_NUMBER.test(documentNumber)) return 'Enter a valid PAN number.';
  if (!isAdult(dob, clock.now())) return 'You need to be at least 18 years old to play cash games.';
  if (identity.isPanTaken(userId, documentNumber)) return TAKEN_PAN;
  return undefined;
}

/** Verifies PAN cards and bank accounts. These responses have no envelope, and pictures are not stored. */
export const kycRoutes: Feature = (world, app) => {
  const { identity, payouts, clock } = world;
  const signedIn = requireSession(world);
  const uploads = new Tasks<PanUpload>();
  const checks = new DocumentChecks(clock);

  // Tests decide in place of support.
  world.control.on('decideDocument', ({ userId, document, ...verdict }) => {
    const bank = identity.bankOf(userId);
    if (document === 'pan') identity.decidePan(userId, verdict);
    else if (document === 'address') identity.decideAddress(userId, verdict);
    else if (bank) {
      payouts.decideBank(userId, bank.accountNumber, { status: verdict.status, message: verdict.remark ?? '' });
    }
  });

  app.get('/api/landing/kyc', signedIn, (request, response) => {
    response.json(kycReply(world, response.locals.userId, originOf(request)));
  });

  app.post('/api/kyc/extractDocDetails', readFormBytes, signedIn, async (request, response) => {
    const { userId } = response.locals;
    const [file] = await filesOf(await parseForm(request), 'image');
    const reading = readPanCard(file, userId, new Date(clock.now()).getFullYear());
    if (!('data' in reading)) return void response.json(reading);
    if (isReadAsMinor(reading.data, clock.now())) identity.reportMinorPan(userId);
    const taskId = uploads.open(userId, { reading: reading.data });
    response.json({ ...reading, data: { ...reading.data, taskId } });
  });

  app.post('/api/verify/pan', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const upload = uploads.find(userId, request.body?.taskId);
    if (!upload) return void response.json({ success: false, remark: EXPIRED_UPLOAD });
    const { name, dob, documentNumber } = request.body;
    const details = { name: textOf(name), dob: textOf(dob), documentNumber: textOf(documentNumber).toUpperCase() };
    const previous = upload.lastCheck;
    // Sent again, because the first response was lost.
    if (previous && isDeepStrictEqual(previous.details, details)) return void response.json(previous.reply);
    const remark = panRefusal(world, userId, details, previous?.isDecided === false);
    if (remark) return void response.json({ success: false, remark });
    identity.storePan(userId, { ...details, status: KYC.inReview, remark: CHECKING });
    const isFromMinor = isReadAsMinor(upload.reading, clock.now());
    const decide = () => {
      const verdict = identity.decisionOn(userId, details) ?? panVerdict(details.documentNumber, isFromMinor);
      // Ignore the result if the player has corrected the details meanwhile.
      if (upload.lastCheck === check) identity.storePan(userId, { ...details, ...verdict });
      check.isDecided = true;
      return verdict;
    };
    // Tests need a check without a result.
    const isEndless = details.documentNumber.endsWith('Z');
    const check = { details, isDecided: false, reply: checks.begin(userId, isEndless ? undefined : decide) };
    upload.lastCheck = check;
    response.json(check.reply);
  });

  app.post('/api/verify/bank', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const { name, isEdit, oldAccountNumber } = request.body ?? {};
    const accountNumber = textOf(request.body?.accountNumber);
    const details = { name: textOf(name), accountNumber, ifsc: textOf(request.body?.ifsc).toUpperCase() };
    // For tests: the bank doesn't know accounts that end in 0007, and the check of those that end in 0009 never ends.
    if (accountNumber.endsWith('0007')) {
      return void response.json({ success: false, remark: 'Your bank does not know this account number.' });
    }
    const pendingOutcome = { status: KYC.inReview, message: CHECKING };
    const replacedNumber = isEdit ? textOf(oldAccountNumber) : undefined;
    const added = payouts.addBank(userId, details, { pendingOutcome, replacedNumber });
    if ('refused' in added) return void response.json({ success: false, remark: added.refused });
    const decide = () => {
      const { status, message } = payouts.decideBank(userId, accountNumber);
      return { status, remark: message };
    };
    const isEndless = accountNumber.endsWith('0009');
    response.json(checks.begin(userId, isEndless ? undefined : decide));
  });

  app.get('/api/document/status', signedIn, (request, response) => {
    response.json(checks.poll(response.locals.userId, request.query.taskId));
  });
};
