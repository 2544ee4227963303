import { isDeepStrictEqual } from 'node:util';
import { type Accounts, KYC, type KycStatusCode } from '../accounts/accounts';
import type { BankAccount, PayoutAccounts } from '../withdrawals/payoutAccounts';
import { type AddressPaper, DOCUMENT, type Pan, type PanDetails, type PaperVerdict } from './papers';

const HOLDER = 'Asha Rao';
export const PAN_IN_REVIEW = 'Our team is looking at your PAN card. This may take up to 24 hours.';

/** Who each user has proved to be: PAN card, bank account and address. Whatever tells of it asks here. */
export class Identity {
  private readonly pans = new Map<number, Pan>();
  /** What support has decided, by user and number of the card: with which details, and how. */
  private readonly decidedPans = new Map<string, { details: PanDetails; verdict: PaperVerdict }>();
  private readonly addresses = new Map<number, AddressPaper[]>();

  constructor(private readonly world: { accounts: Accounts; payouts: PayoutAccounts }) {
    world.payouts.onChanged((userId) => this.settle(userId));
  }

  panOf = (userId: number): Pan | undefined => this.pans.get(userId);

  /** The account that stands for the bank step: one that is verified, else the newest. */
  bankOf(userId: number): BankAccount | undefined {
    const banks = this.world.payouts.banksOf(userId);
    return banks.findLast(({ status }) => status === KYC.verified) ?? banks.at(-1);
  }

  /** One for each kind of document, the last one used at the end; once there is a proof, only proofs. */
  addressesOf = (userId: number): AddressPaper[] => this.addresses.get(userId) ?? [];

  /** The one that counts. */
  addressOf = (userId: number): AddressPaper | undefined => this.addressesOf(userId).at(-1);

  isPanTaken = (userId: number, number: string): boolean =>
    [...this.pans].some(
      ([owner, pan]) => owner !== userId && pan.documentNumber === number && pan.status !== KYC.rejected,
    );

  filePan(userId: number, pan: Pan) {
    this.pans.set(userId, pan);
    this.settle(userId);
  }

  isVoterIdTaken = (userId: number, number: string): boolean =>
    [...this.addresses].some(
      ([owner, papers]) =>
        owner !== userId &&
        papers.some(
          ({ documentType, documentNumber, status }) =>
            documentType === DOCUMENT.voterId && documentNumber === number && status !== KYC.rejected,
        ),
    );

  /** Whoever has a proof keeps it: no failed attempt, earlier or later, may hide it. */
  fileAddress(userId: number, paper: AddressPaper) {
    const isProof = paper.status === KYC.verified;
    if (!isProof && this.addressOf(userId)?.status === KYC.verified) return this.settle(userId);
    const others = this.addressesOf(userId).filter(
      ({ documentType, status }) => documentType !== paper.documentType && (!isProof || status === KYC.verified),
    );
    this.addresses.set(userId, [...others, paper]);
    this.settle(userId);
  }

  /** By support. */
  decidePan(userId: number, verdict: PaperVerdict) {
    const pan = this.panOf(userId);
    if (!pan) return;
    const { name, dob, documentNumber } = pan;
    this.decidedPans.set(`${userId} ${documentNumber}`, { details: { name, dob, documentNumber }, verdict });
    this.filePan(userId, { name, dob, documentNumber, ...verdict });
  }

  /** A card that support has approved stays so. One that it has rejected may be sent again, and is never verified at once. */
  decisionOn(userId: number, details: PanDetails): PaperVerdict | undefined {
    const decided = this.decidedPans.get(`${userId} ${details.documentNumber}`);
    if (!decided) return undefined;
    const stands = decided.verdict.status === KYC.verified && isDeepStrictEqual(decided.details, details);
    return stands ? decided.verdict : { status: KYC.inReview, remark: PAN_IN_REVIEW };
  }

  decideAddress(userId: number, verdict: PaperVerdict) {
    const papers = this.addressesOf(userId);
    const paper = papers.at(-1);
    if (!paper) return;
    // It may also end a proof.
    this.addresses.set(userId, papers.slice(0, -1));
    this.fileAddress(userId, { ...paper, reasonCode: undefined, remark: undefined, ...verdict });
  }

  /** Gives a test the papers that go with this state. */
  pretendKyc(userId: number, status: KycStatusCode) {
    this.pans.delete(userId);
    if (status === KYC.notDone) return this.settle(userId);
    const hasBank = this.bankOf(userId)?.status === KYC.verified;
    if (status === KYC.verified && !hasBank) this.world.payouts.giveBank(userId);
    const remark = status === KYC.inReview ? PAN_IN_REVIEW : undefined;
    this.filePan(userId, { name: HOLDER, dob: '1990-01-31', documentNumber: panNumberOf(userId), status, remark });
  }

  /** Gives a test a proved address in this state; "" takes it away. */
  pretendAddress(userId: number, state: string) {
    this.addresses.delete(userId);
    if (!state) return this.settle(userId);
    const paper = { documentType: DOCUMENT.aadhaar, name: HOLDER, dob: '31/01/1990', documentNumber: '4821' };
    this.fileAddress(userId, { ...paper, state, status: KYC.verified });
  }

  /** The account tells everybody else what the papers have come to. */
  private settle(userId: number) {
    const account = this.world.accounts.find(userId);
    if (!account) return;
    account.kycStatusCode = overall(this.panOf(userId)?.status, this.bankOf(userId)?.status);
    const address = this.addressOf(userId);
    account.addressState = address?.status === KYC.verified ? address.state : '';
    if (account.kycStatusCode === KYC.verified && account.unblockedBy === 'kyc') account.blockedFlows = [];
  }
}

/** The step that the player is at. The optional address lifts no limit, and does not count here. */
const overall = (pan: KycStatusCode = KYC.notDone, bank: KycStatusCode = KYC.notDone): KycStatusCode =>
  pan === KYC.verified ? bank : pan;

/** As it is read from the user's card. */
export function panNumberOf(userId: number): string {
  const letter = String.fromCharCode(65 + (Math.floor(userId / 10_000) % 26));
  return `ASH${letter}R${String(userId % 10_000).padStart(4, '0')}K`;
}
