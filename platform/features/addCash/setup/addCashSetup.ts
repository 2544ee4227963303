import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { validFields } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';
import { benefitsOf } from '@/protocol/offerBenefits';
import type { AddCashConfig, AddCashSetup, OfferRange, PackOfferRange, SavedMethodRef, SavedWallet } from '../records';
import { checkLastPaymentMethodData } from './checkLastPaymentMethodData';

/** Converts the server's configuration of add cash to the format that the screens use. */
export function formateAddCashConfigResponse(
  config: AddCashConfig,
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
  maxAmount = Number.POSITIVE_INFINITY,
): AddCashSetup {
  const { lastUsed } = config;
  const offer = validFields({ offerId: '', offerText: '', offerType: '' }, config.offer);
  return {
    isFirstTimeUser: Boolean(config.isFirstTimeUser),
    issueBonusForTokenizedCards: config.issueBonusForTokenizedCards,
    lastSuccessfullAddCash: Math.min(Number(lastUsed?.lastAmt) || 0, maxAmount) || undefined,
    packOfferCashConfig: formatePackOfferCash(config.offer?.addCashOfferBreakupList),
    packOfferId: offer?.offerId,
    packOfferTxt: offer?.offerText,
    offerType: offer?.offerType,
    paymentMethods: methodsIn(config.paymentMethods),
    ...formateUserSavedData(config.savedMethods, lastUsed, paymentConfig, installedUPIPackages),
    kyc: config.kyc,
    minAddCash: validFields(0, config.minAddCash, 'minAddCash'),
    minAddCashDelta: validFields(0, config.minAddCashDelta, 'minAddCashDelta'),
    isBlocked: config.isBlocked,
    showKyc: config.showKyc,
    isAddCashBlocked: config.isAddCashBlocked,
    showAddCashKyc: config.showAddCashKyc,
    showPaymentProof: config.showPaymentProof,
  };
}

/** Default values. Their types are also those that `validFields` accepts. */
const METHOD_FIELDS = { key: '', paymentType: '', paymentInstrument: '' };

/** Returns methods that the player has used before, without those whose "instrument", such as a bank, is missing. */
const methodsIn = (received: AddCashConfig['paymentMethods']): SavedMethodRef[] =>
  validRecords(received)
    .map((method) => ({ ...method, ...METHOD_FIELDS, ...validFields(METHOD_FIELDS, method) }))
    .filter(({ paymentInstrument }) => paymentInstrument !== '');

const CARD_FIELDS = { cardFingerprint: '', cardNumber: '', cardIssuer: '', cardType: '', cardToken: '' };

/** Checks the balance of a wallet. Null means that the wallet cannot be used; a missing balance is only unknown. */
const withValidBalance = (wallet: SavedWallet): SavedWallet => ({
  ...wallet,
  currentBalance: wallet.currentBalance === null ? null : validFields(0, wallet.currentBalance, 'currentBalance'),
});

export function formateUserSavedData(
  savedMethods: AddCashConfig['savedMethods'],
  lastUsed: AddCashConfig['lastUsed'],
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
) {
  // A card cannot be identified or paid with unless it has all three.
  const savedCards = validRecords(savedMethods?.cards)
    .map((card) => ({ ...card, ...CARD_FIELDS, ...validFields(CARD_FIELDS, card) }))
    .filter(({ cardFingerprint, cardToken, cardNumber }) => cardFingerprint && cardToken && cardNumber);
  const wallets = validRecords(savedMethods?.wallets?.list).map(withValidBalance);
  const known = { cards: savedCards, wallets, paymentConfig, installedUPIPackages };
  return {
    savedCards,
    wallets,
    lastPaymentData: checkLastPaymentMethodData(methodsIn(lastUsed && [lastUsed])[0], known),
    customerId: validFields('', savedMethods?.customer_id, 'customer_id'),
  };
}

/** Default values for the fields of an `OfferRange`. A range without an upper end is unlimited. */
const RANGE_FIELDS = {
  minAddCash: 0,
  maxAddCash: Number.POSITIVE_INFINITY,
  bnsprcnt: 0,
  maxbns: 0,
  icprcnt: 0,
  maxic: 0,
  dcsprcnt: 0,
  maxdcs: 0,
  ofs: 0,
  ticketType: '',
  ticketAmount: 0,
};

export const formatePackOfferCash = (received: OfferRange[] | null | undefined): PackOfferRange[] =>
  validRecords(received)
    .map((range) => ({ ...RANGE_FIELDS, ...validFields(RANGE_FIELDS, range) }))
    .map((range) => ({
      range: [range.minAddCash, range.maxAddCash],
      bonuspercentage: range.bnsprcnt,
      maxbonus: range.maxbns,
      ICPercentage: range.icprcnt,
      maxIC: range.maxic,
      dcsprcnt: range.dcsprcnt,
      maxdcs: range.maxdcs,
      ofs: range.ofs,
      ...(!isPaidPlaystoreFlavour() && { ticketType: range.ticketType, ticketAmount: range.ticketAmount }),
    }));

/** What the current offer adds to a deposit of `amount`, in rupees. */
export interface OfferValues {
  amount: number;
  instaCash: number;
  bonus: number;
  ticketType: string;
  ticketAmount: number;
}

export function offerValuesFor(amount: number, ranges: PackOfferRange[]): OfferValues {
  const { matchingRange, instaCash, bonus } = benefitsOf(amount, ranges);
  const ticketType = matchingRange?.ticketType ?? '';
  return { amount, instaCash, bonus, ticketType, ticketAmount: matchingRange?.ticketAmount ?? 0 };
}
