import { createHmac, randomBytes } from 'node:crypto';
import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { inPaise } from '../ledger/ledger';
import { ADDRESS_BONUS } from '../ledger/reasons';
import { DOCUMENT, isAdult } from './documents';

// The app's numbers for a type of document, and for a reason to refuse it.
const DRIVING_LICENCE = 6;
const WRONG_DATE_OF_BIRTH = 2002;

const METHODS = [DOCUMENT.aadhaar, DOCUMENT.voterId, DRIVING_LICENCE].map((documentType) => ({
  documentType,
  isAvailable: true,
  // The app warns that checks of this document often fail.
  isFluctuating: documentType === DRIVING_LICENCE,
}));
const NUMBER_PATTERNS: Record<number, RegExp> = {
  [DOCUMENT.aadhaar]: /^\d{12}$/,
  [DOCUMENT.voterId]: /^[A-Z]{3}\d{7}$/,
  [DRIVING_LICENCE]: /^[A-Z]{2}\d{8,15}$/,
};

/** The setting `address_check`, which the app reads too. */
interface InstantCheckSettings {
  isFeatureActive: boolean;
  /** The share of players who get a bonus for the check. */
  bonusToUserPercentage: number;
  /** In rupees. */
  bonusAmount: number;
}

/** Verifies an address at once by a document's number, without an upload. Only the settings have an envelope. */
export const instantCheckRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  /** Who has used each document, by a keyed digest. A digest without a key could be reversed by trying all numbers. */
  const owners = new Map<string, number>();
  const key = randomBytes(32);
  const digestOf = (document: string) => createHmac('sha256', key).update(document).digest('hex');
  // Read on every use, since tests change it like any other setting.
  const checkSettings = () => world.settings.find('address_check') as InstantCheckSettings;
  world.settings.provide('address_check', () => ({
    isFeatureActive: true,
    bonusToUserPercentage: 10,
    bonusAmount: 20,
  }));

  app.get('/api/global/config', signedIn, (_request, response) => {
    response.json({ status: { success: true, errors: [] }, data: {}, addressValidationConfig: checkSettings() });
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
    if (!NUMBER_PATTERNS[documentType]?.test(number)) {
      return refuse('We do not find this number. Please check it.');
    }
    // There is no real licence to compare the date with, so any adult's date is accepted.
    if (documentType === DRIVING_LICENCE && !isAdult(String(dob), world.clock.now())) {
      return refuse('This is not the date of birth on your driving license.', WRONG_DATE_OF_BIRTH);
    }
    const digest = digestOf(`${documentType} ${number}`);
    if ((owners.get(digest) ?? account.userId) !== account.userId) {
      return refuse('This document belongs to another account.');
    }
    owners.set(digest, account.userId);
    const { bonusToUserPercentage, bonusAmount } = checkSettings();
    if (!account.isInstantAddressVerified && account.userId % 100 < bonusToUserPercentage) {
      const bonus = { balanceType: 'bonus', paise: inPaise(bonusAmount), reason: ADDRESS_BONUS } as const;
      world.ledger.post({ userId: account.userId, ...bonus, reference: 'address check' });
    }
    account.isInstantAddressVerified = true;
    response.json({ success: true });
  });
};
