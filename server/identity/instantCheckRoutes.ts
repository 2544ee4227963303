import { createHmac, randomBytes } from 'node:crypto';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { inPaise } from '../ledger/ledger';
import { ADDRESS_BONUS } from '../ledger/reasons';
import { DOCUMENT, isAdult } from './documents';

const LICENCE = 6;
const WRONG_DATE_OF_BIRTH = 2002;

const METHODS = [DOCUMENT.aadhaar, DOCUMENT.voterId, LICENCE].map((documentType) => ({
  documentType,
  isAvailable: true,
  isFluctuating: documentType === LICENCE,
}));
const PATTERNS: Record<number, RegExp> = {
  [DOCUMENT.aadhaar]: /^\d{12}$/,
  [DOCUMENT.voterId]: /^[A-Z]{3}\d{7}$/,
  [LICENCE]: /^[A-Z]{2}\d{8,15}$/,
};

interface Offer {
  isFeatureActive: boolean;
  bonusToUserPercentage: number;
  bonusAmount: number;
}

/** Verifies an address at once by a document's number. These responses have no envelope. */
export const instantCheckRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  /** The owner of each document, by a keyed digest: without a key, the number could be found by trying them all. */
  const owners = new Map<string, number>();
  const key = randomBytes(32);
  const digestOf = (document: string) => createHmac('sha256', key).update(document).digest('hex');
  // Read on every use, since tests change it like any other setting.
  const offer = () => world.settings.find('address_check') as Offer;
  world.settings.provide('address_check', () => ({
    isFeatureActive: true,
    bonusToUserPercentage: 10,
    bonusAmount: 20,
  }));

  app.get('/api/global/config', signedIn, (_request, response) => {
    response.json({ status: { success: true, errors: [] }, data: {}, addressValidationConfig: offer() });
  });

  app.get('/api/address/validate/methods', signedIn, (_request, response) => {
    response.json({ success: true, verificationMethods: METHODS });
  });

  app.post('/api/address/validate', readJson, signedIn, (request, response) => {
    const { documentType, consent, documentNumber, dob } = request.body ?? {};
    const account = world.accounts.find(response.locals.userId);
    const refuse = (remark: string, reasonCode?: number) => void response.json({ success: false, remark, reasonCode });
    if (!account || consent !== true) return refuse('We need your consent to check this document.');
    const number = String(documentNumber ?? '')
      .trim()
      .toUpperCase();
    if (!PATTERNS[documentType]?.test(number)) {
      return refuse('We do not find this number. Please check it.');
    }
    if (documentType === LICENCE && !isAdult(String(dob), world.clock.now())) {
      return refuse('This is not the date of birth on your driving license.', WRONG_DATE_OF_BIRTH);
    }
    const digest = digestOf(`${documentType} ${number}`);
    if ((owners.get(digest) ?? account.userId) !== account.userId) {
      return refuse('This document belongs to another account.');
    }
    owners.set(digest, account.userId);
    const { bonusToUserPercentage, bonusAmount } = offer();
    if (!account.isInstantAddressVerified && account.userId % 100 < bonusToUserPercentage) {
      const bonus = { balanceType: 'bonus', paise: inPaise(bonusAmount), reason: ADDRESS_BONUS } as const;
      world.ledger.post({ userId: account.userId, ...bonus, reference: 'address check' });
    }
    account.isInstantAddressVerified = true;
    response.json({ success: true });
  });
};
