import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { benefitsOf } from '@/protocol/offerBenefits';
import type { AddCashConfig, AddCashSetup, OfferRange, PackOfferRange } from '../records';
import { checkLastPaymentMethodData } from './checkLastPaymentMethodData';

/** The server's configuration of add cash in the form that the screens use. */
export function formateAddCashConfigResponse(
  config: AddCashConfig,
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
  maxAmount = Number.POSITIVE_INFINITY,
): AddCashSetup {
  const { offer, lastUsed } = config;
  return {
    isFirstTimeUser: Boolean(config.isFirstTimeUser),
    issueBonusForTokenizedCards: config.issueBonusForTokenizedCards,
    lastSuccessfullAddCash: Math.min(Number(lastUsed?.lastAmt) || 0, maxAmount) || undefined,
    packOfferCashConfig: formatePackOfferCash(recordsIn(offer?.addCashOfferBreakupList)),
    packOfferId: offer?.offerId,
    packOfferTxt: offer?.offerText,
    offerType: offer?.offerType,
    paymentMethods: recordsIn(config.paymentMethods),
    ...formateUserSavedData(config.savedMethods, lastUsed, paymentConfig, installedUPIPackages),
    kyc: config.kyc,
    minAddCash: config.minAddCash,
    minAddCashDelta: config.minAddCashDelta,
    isBlocked: config.isBlocked,
    showKyc: config.showKyc,
    isAddCashBlocked: config.isAddCashBlocked,
    showAddCashKyc: config.showAddCashKyc,
    showPaymentProof: config.showPaymentProof,
  };
}

export function formateUserSavedData(
  savedMethods: AddCashConfig['savedMethods'],
  lastUsed: AddCashConfig['lastUsed'],
  paymentConfig: PaymentConfig,
  installedUPIPackages: string[],
) {
  // Without all three nobody can tell it from another, or pay with it.
  const savedCards = recordsIn(savedMethods?.cards).filter(
    (card) => card.cardFingerprint && card.cardToken && typeof card.cardNumber === 'string',
  );
  const wallets = recordsIn(savedMethods?.wallets?.list);
  const known = { cards: savedCards, wallets, paymentConfig, installedUPIPackages };
  const isUsable = typeof lastUsed?.paymentInstrument === 'string';
  return {
    savedCards,
    wallets,
    lastPaymentData: checkLastPaymentMethodData(isUsable ? lastUsed : undefined, known),
    customerId: savedMethods?.customer_id,
  };
}

export const formatePackOfferCash = (ranges: OfferRange[]): PackOfferRange[] =>
  ranges.map((range) => ({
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
