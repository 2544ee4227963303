import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { fitted } from '@/platform/core/utils/fitted';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { benefitsOf } from '@/protocol/offerBenefits';
import type { AddCashConfig, AddCashSetup, OfferRange, PackOfferRange, SavedMethodRef, SavedWallet } from '../records';
import { checkLastPaymentMethodData } from './checkLastPaymentMethodData';

/** The server's configuration of add cash in the form that the screens use. */
export function formateAddCashConfigResponse(
  config: AddCashConfig,
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
  maxAmount = Number.POSITIVE_INFINITY,
): AddCashSetup {
  const { lastUsed } = config;
  const offer = fitted({ offerId: '', offerText: '', offerType: '' }, config.offer);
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
    minAddCash: fitted(0, config.minAddCash, 'minAddCash'),
    minAddCashDelta: fitted(0, config.minAddCashDelta, 'minAddCashDelta'),
    isBlocked: config.isBlocked,
    showKyc: config.showKyc,
    isAddCashBlocked: config.isAddCashBlocked,
    showAddCashKyc: config.showAddCashKyc,
    showPaymentProof: config.showPaymentProof,
  };
}

const METHOD = { key: '', paymentType: '', paymentInstrument: '' };

/** Without the instrument nobody knows what it pays with. */
const methodsIn = (told: AddCashConfig['paymentMethods']): SavedMethodRef[] =>
  recordsIn(told)
    .map((method) => ({ ...method, ...METHOD, ...fitted(METHOD, method) }))
    .filter(({ paymentInstrument }) => paymentInstrument !== '');

const CARD = { cardFingerprint: '', cardNumber: '', cardIssuer: '', cardType: '', cardToken: '' };

/** Null says something else than no balance at all. */
const withBalance = (wallet: SavedWallet): SavedWallet => ({
  ...wallet,
  currentBalance: wallet.currentBalance === null ? null : fitted(0, wallet.currentBalance, 'currentBalance'),
});

export function formateUserSavedData(
  savedMethods: AddCashConfig['savedMethods'],
  lastUsed: AddCashConfig['lastUsed'],
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
) {
  // Without all three nobody can tell it from another, or pay with it.
  const savedCards = recordsIn(savedMethods?.cards)
    .map((card) => ({ ...card, ...CARD, ...fitted(CARD, card) }))
    .filter(({ cardFingerprint, cardToken, cardNumber }) => cardFingerprint && cardToken && cardNumber);
  const wallets = recordsIn(savedMethods?.wallets?.list).map(withBalance);
  const known = { cards: savedCards, wallets, paymentConfig, installedUPIPackages };
  return {
    savedCards,
    wallets,
    lastPaymentData: checkLastPaymentMethodData(methodsIn(lastUsed && [lastUsed])[0], known),
    customerId: fitted('', savedMethods?.customer_id, 'customer_id'),
  };
}

/** What a range does not tell is 0, but for its upper end: then it has none. */
const RANGE = {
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

export const formatePackOfferCash = (told: OfferRange[] | null | undefined): PackOfferRange[] =>
  recordsIn(told)
    .map((range) => ({ ...RANGE, ...fitted(RANGE, range) }))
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

/** What the offer in force gives for an amount. */
export interface OfferValues {
  amount: number;
  instaCash: number;
  bonus: number;
  ticketType: string;
  ticketAmount: number;
}

export function offerValuesFor(amount: number, ranges: PackOfferRange[]): OfferValues {
  const { found, instaCash, bonus } = benefitsOf(amount, ranges);
  return { amount, instaCash, bonus, ticketType: found?.ticketType ?? '', ticketAmount: found?.ticketAmount ?? 0 };
}
