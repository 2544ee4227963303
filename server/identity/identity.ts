import { isDeepStrictEqual } from 'node:util';
import { type Accounts, KYC, type KycStatusCode } from '../accounts/accounts';
import type { BankAccount, PayoutAccounts } from '../withdrawals/payoutAccounts';
import {
  ADDRESS_REASON,
  type AddressDocument,
  DOCUMENT,
  type DocumentVerdict,
  HOLDER_NAME,
  type Pan,
  type PanDetails,
} from './documents';

export const PAN_IN_REVIEW = 'Our team is looking at your PAN card. This may take up to 24 hours.';

/** The identity documents of each user. Their combined status is copied to the account for other features. */
export class Identity {
  private readonly pans = new Map<number, Pan>();
  /** Support's decisions, by user and card number, with the details that they apply to. */
  private readonly decidedPans = new Map<string, { details: PanDetails; verdict: DocumentVerdict }>();
  private readonly addresses = new Map<number, AddressDocument[]>();
  /** Users with a document that shows a minor, until one of the same kind is verified. */
  private readonly minors = { pan: new Set<number>(), address: new Set<number>() };

  constructor(private readonly world: { accounts: Accounts; payouts: PayoutAccounts }) {
    world.payouts.onChanged((userId) => this.updateAccount(userId));
  }

  panOf = (userId: number): Pan | undefined => this.pans.get(userId);

  /** Returns who the user is, for invoices and certificates. Without a verified PAN card, that is only a number. */
  legalNameOf = (userId: number): { name: string; panNumber?: string } => {
    const pan = this.panOf(userId);
    if (pan?.status !== KYC.verified) return { name: `Player ${userId}` };
    return { name: pan.name, panNumber: pan.documentNumber };
  };

  /** Returns the account for the bank step: a verified one if there is one, else the newest. */
  bankOf(userId: number): BankAccount | undefined {
    const banks = this.world.payouts.banksOf(userId);
    return banks.findLast(({ status }) => status === KYC.verified) ?? banks.at(-1);
  }

  /** Returns one document of each type, the latest at the end. Once one is verified, only verified ones are kept. */
  addressesOf = (userId: number): AddressDocument[] => this.addresses.get(userId) ?? [];

  /** Returns the document that decides the status of the user's address. */
  addressOf = (userId: number): AddressDocument | undefined => this.addressesOf(userId).at(-1);

  isPanTaken = (userId: number, number: string): boolean =>
    [...this.pans].some(
      ([owner, pan]) => owner !== userId && pan.documentNumber === number && pan.status !== KYC.rejected,
    );

  storePan(userId: number, pan: Pan) {
    this.pans.set(userId, pan);
    if (pan.status === KYC.verified) this.minors.pan.delete(userId);
    this.updateAccount(userId);
  }

  /** Blocks deposits and paid games for a user whose PAN card was read as a minor's, until a card is verified. */
  reportMinorPan(userId: number) {
    if (this.panOf(userId)?.status === KYC.verified) return;
    this.minors.pan.add(userId);
    this.updateAccount(userId);
  }

  isVoterIdTaken = (userId: number, number: string): boolean =>
    [...this.addresses].some(
      ([owner, documents]) =>
        owner !== userId &&
        documents.some(
          ({ documentType, documentNumber, status }) =>
            documentType === DOCUMENT.voterId && documentNumber === number && status !== KYC.rejected,
        ),
    );

  /** Stores the result of a check. A failed attempt never replaces a verified document. */
  storeAddress(userId: number, document: AddressDocument) {
    const isVerified = document.status === KYC.verified;
    if (!isVerified && this.addressOf(userId)?.status === KYC.verified) {
      // Support may have just revoked one of two verified documents: then the address of the other one applies.
      return this.updateAccount(userId);
    }
    const others = this.addressesOf(userId).filter(
      ({ documentType, status }) => documentType !== document.documentType && (!isVerified || status === KYC.verified),
    );
    this.addresses.set(userId, [...others, document]);
    if (isVerified) this.minors.address.delete(userId);
    if (document.reasonCode === ADDRESS_REASON.minor) this.minors.address.add(userId);
    this.updateAccount(userId);
  }

  /** Stores support's decision on a PAN card. */
  decidePan(userId: number, verdict: DocumentVerdict) {
    const pan = this.panOf(userId);
    if (!pan) return;
    const { name, dob, documentNumber } = pan;
    this.decidedPans.set(`${userId} ${documentNumber}`, { details: { name, dob, documentNumber }, verdict });
    this.storePan(userId, { name, dob, documentNumber, ...verdict });
  }

  /**
   * Returns the status of a card that support has already decided on: approved if the details are those that support
   * has approved, otherwise in review.
   */
  decisionOn(userId: number, details: PanDetails): DocumentVerdict | undefined {
    const decided = this.decidedPans.get(`${userId} ${details.documentNumber}`);
    if (!decided) return undefined;
    const stillApplies = decided.verdict.status === KYC.verified && isDeepStrictEqual(decided.details, details);
    return stillApplies ? decided.verdict : { status: KYC.inReview, remark: PAN_IN_REVIEW };
  }

  decideAddress(userId: number, verdict: DocumentVerdict) {
    const documents = this.addressesOf(userId);
    const document = documents.at(-1);
    if (!document) return;
    // Removed first, because support may also revoke a verified document.
    this.addresses.set(userId, documents.slice(0, -1));
    this.storeAddress(userId, { ...document, reasonCode: undefined, remark: undefined, ...verdict });
  }

  /** Gives the user the documents that match this status, for tests. */
  pretendKyc(userId: number, status: KycStatusCode) {
    this.pans.delete(userId);
    this.minors.pan.delete(userId);
    if (status === KYC.notDone) return this.updateAccount(userId);
    const hasBank = this.bankOf(userId)?.status === KYC.verified;
    if (status === KYC.verified && !hasBank) this.world.payouts.addVerifiedBank(userId);
    const remark = status === KYC.inReview ? PAN_IN_REVIEW : undefined;
    this.storePan(userId, {
      name: HOLDER_NAME,
      dob: '1990-01-31',
      documentNumber: panNumberOf(userId),
      status,
      remark,
    });
  }

  /** Gives the user a verified address in this state, for tests; "" removes it. */
  pretendAddress(userId: number, state: string) {
    this.addresses.delete(userId);
    this.minors.address.delete(userId);
    if (!state) return this.updateAccount(userId);
    const document = { documentType: DOCUMENT.aadhaar, name: HOLDER_NAME, dob: '31/01/1990', documentNumber: '4821' };
    this.storeAddress(userId, { ...document, state, status: KYC.verified });
  }

  private updateAccount(userId: number) {
    const account = this.world.accounts.find(userId);
    if (!account) return;
    account.kycStatusCode = overallStatus(this.panOf(userId)?.status, this.bankOf(userId)?.status);
    const address = this.addressOf(userId);
    account.addressState = address?.status === KYC.verified ? address.state : '';
    account.isMinor = this.minors.pan.has(userId) || this.minors.address.has(userId);
    if (account.kycStatusCode === KYC.verified && account.unblockedBy === 'kyc') account.blockedFlows = [];
  }
}

/** Returns the status of the current step. The address step is optional, so it doesn't count here. */
const overallStatus = (pan: KycStatusCode = KYC.notDone, bank: KycStatusCode = KYC.notDone): KycStatusCode =>
  pan === KYC.verified ? bank : pan;

/** Returns the number that is read from the user's PAN card. */
export function panNumberOf(userId: number): string {
  const letter = String.fromCharCode(65 + (Math.floor(userId / 10_000) % 26));
  return `ASH${letter}R${String(userId % 10_000).padStart(4, '0')}K`;
}
