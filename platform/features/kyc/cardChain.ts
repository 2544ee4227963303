import {
  isAddressStep,
  KYC_METHOD_MAPPING,
  KYC_METHOD_NAMES,
  KYC_METHOD_STATUS,
} from '@/platform/core/identity/kycSteps';
import type { AddressDoc, KycDocument } from './calls';

const { VERIFIED, REJECTED, MANUAL_REVIEW, LOCKED } = KYC_METHOD_STATUS;

/** One step as its card is drawn. */
export interface KycCard {
  step: KycDocument;
  /** What the card stands for: of an address step the way that was used last. */
  document: KycDocument & AddressDoc;
  status?: number;
  isLocked: boolean;
  hasTopLine: boolean;
  hasBottomLine: boolean;
  /** What is known of a document that waits or has failed. */
  showsDetails: boolean;
  /** What can be done now. */
  showsOptions: boolean;
}

/** Day before month before year, as it is read here; other texts stay. */
const shownDate = (date?: string) => date?.split('-').reverse().join('/');

function documentFor(step: KycDocument): KycCard['document'] {
  if (!step.addressDocs?.length) return { ...step, dob: shownDate(step.dob) };
  const used = step.addressDocs.find(({ isLastUsed, status }) =>
    step.status === REJECTED ? isLastUsed : Boolean(step.status) && status === step.status,
  );
  const document = used ?? { documentType: KYC_METHOD_MAPPING.ADDRESS_VOTER };
  return { ...document, status: document.status || step.status };
}

/** Others come from a newer server: nothing can be done about them here. */
const isKnown = ({ documentType }: KycDocument) =>
  documentType === KYC_METHOD_MAPPING.LOADER || (documentType !== undefined && documentType in KYC_METHOD_NAMES);

/** The steps hang together in the servers' order; an optional one stands apart until all are verified. */
export function cardsOf(steps: KycDocument[]): KycCard[] {
  const isAllVerified = steps.every(({ status }) => status === VERIFIED);
  return steps.map((step, at) => {
    const before = steps[at - 1];
    const next = steps[at + 1];
    const due = steps.slice(0, at).findLast(isKnown);
    const isReached = !due || due.status === VERIFIED;
    const status = step.status || (isReached ? undefined : LOCKED);
    const isOpen = isReached && status !== VERIFIED && isKnown(step);
    return {
      step,
      document: documentFor(step),
      status,
      isLocked: status === LOCKED,
      hasTopLine: Boolean(before) && (isAllVerified || !step.optional),
      hasBottomLine: Boolean(next) && (isAllVerified || !next?.optional),
      showsDetails: isOpen && (status === MANUAL_REVIEW || status === REJECTED),
      showsOptions: isOpen && status !== MANUAL_REVIEW,
    };
  });
}

/** "PAN, bank account and address document" */
export function documentNames(steps: KycDocument[]): string {
  const names = steps.flatMap(({ documentType = 0 }) => KYC_METHOD_NAMES[documentType] ?? []);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' and ');
}

export const hasBegun = (steps: KycDocument[]): boolean => steps.length === 1 || Boolean(steps[0]?.status);

/** Nothing is kept from whoever leaves the address for later. */
export const canWait = (steps: KycDocument[]): boolean =>
  steps.some(({ documentType, status, optional }) => isAddressStep(documentType) && status !== VERIFIED && optional);
