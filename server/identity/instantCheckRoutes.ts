import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { inPaise } from '../ledger/ledger';
import { ADDRESS_BONUS } from '../ledger/reasons';
import { DOCUMENT, isAdult } from './papers';

const LICENCE = 6;
const WRONG_DATE_OF_BIRTH = 2002;

const METHODS = [DOCUMENT.aadhaar, DOCUMENT.voterId, LICENCE].map((documentType) => ({
  documentType,
  isAvailable: true,
  isFluctuating: documentType === LICENCE,
}));
const PATTERNS: Record<number, RegExp> = {
  [DOCUMENT.aadhaar]: /^\d{12}$/,
  [DOCUMENT.voterId]: /^[A-Z]{3}\d{7}$/i,
  [LICENCE]: /^[A-Z]{2}\d{8,15}$/i,
};

interface Offer {
  isFeatureActive: boolean;
  bonusToUserPercentage: number;
  bonusAmount: number;
}

/** A document's number proves an address at once. These replies lie outside the envelope. Nothing of a number is kept. */
export const instantCheckRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  // Tests change it like any other setting.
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
    if (!PATTERNS[documentType]?.test(String(documentNumber ?? '').trim())) {
      return refuse('We do not find this number. Please check it.');
    }
    if (documentType === LICENCE && !isAdult(String(dob), world.clock.now())) {
      return refuse('This is not the date of birth on your driving license.', WRONG_DATE_OF_BIRTH);
    }
    const { bonusToUserPercentage, bonusAmount } = offer();
    if (!account.isInstantAddressVerified && account.userId % 100 < bonusToUserPercentage) {
      // In the purse that the player's wallet shows.
      const purse = account.walletSwitch ? 'discountCredit' : 'bonus';
      const bonus = { purse, paise: inPaise(bonusAmount), reason: ADDRESS_BONUS } as const;
      world.ledger.post({ userId: account.userId, ...bonus, reference: 'address check' });
    }
    account.isInstantAddressVerified = true;
    response.json({ success: true });
  });
};
