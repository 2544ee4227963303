import {
  isAddressStep,
  KYC_METHOD_MAPPING,
  KYC_METHOD_NAMES,
  KYC_METHOD_STATUS,
} from '@/platform/core/identity/kycSteps';
import type { AddressDoc, KycDocument } from './calls';

const { VERIFIED, REJECTED, MANUAL_REVIEW, LOCKED } = KYC_METHOD_STATUS;

/** One step, with everything that its card shows. */
export interface KycCard {
  step: KycDocument;
  /** For an address step, the document with the step's status or, if that is "rejected", the one used last. */
  document: KycDocument & AddressDoc;
  status?: number;
  isLocked: boolean;
  hasTopLine: boolean;
  hasBottomLine: boolean;
  /** Whether to show the data of a document that is in review or was rejected. */
  showsDetails: boolean;
  /** Whether to show what the player can do next. */
  showsOptions: boolean;
}

/** Formats YYYY-MM-DD as DD/MM/YYYY. Other texts are unchanged. */
const shownDate = (date?: string) => date?.split('-').reverse().join('/');

function documentFor(step: KycDocument): KycCard['document'] {
  if (!step.addressDocs?.length) return { ...step, dob: shownDate(step.dob) };
  const used = step.addressDocs.find(({ isLastUsed, status }) =>
    step.status === REJECTED ? isLastUsed : Boolean(step.status) && status === step.status,
  );
  const document = used ?? { documentType: KYC_METHOD_MAPPING.ADDRESS_VOTER };
  return { ...document, status: document.status || step.status };
}

/** Unknown steps come from a newer server, and can't be completed in this version. */
const isKnown = ({ documentType }: KycDocument) =>
  documentType === KYC_METHOD_MAPPING.LOADER || (documentType !== undefined && documentType in KYC_METHOD_NAMES);

/** Connects the steps in the server's order. An optional step is separate until all are verified. */
export function cardsOf(steps: KycDocument[]): KycCard[] {
  const isAllVerified = steps.every(({ status }) => status === VERIFIED);
  return steps.map((step, at) => {
    const previous = steps[at - 1];
    const next = steps[at + 1];
    const lastKnown = steps.slice(0, at).findLast(isKnown);
    const isReached = !lastKnown || lastKnown.status === VERIFIED;
    const status = step.status || (isReached ? undefined : LOCKED);
    const isOpen = isReached && status !== VERIFIED && isKnown(step);
    return {
      step,
      document: documentFor(step),
      status,
      isLocked: status === LOCKED,
      hasTopLine: Boolean(previous) && (isAllVerified || !step.optional),
      hasBottomLine: Boolean(next) && (isAllVerified || !next?.optional),
      showsDetails: isOpen && (status === MANUAL_REVIEW || status === REJECTED),
      showsOptions: isOpen && status !== MANUAL_REVIEW,
    };
  });
}

/** Returns for example "PAN, bank account and address document". */
export function documentNames(steps: KycDocument[]): string {
  const names = steps.flatMap(({ documentType = 0 }) => KYC_METHOD_NAMES[documentType] ?? []);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' and ');
}

export const hasBegun = (steps: KycDocument[]): boolean => steps.length === 1 || Boolean(steps[0]?.status);

/** Whether the address can be verified later, because its step is optional. */
export const canVerifyAddressLater = (steps: KycDocument[]): boolean =>
  steps.some(({ documentType, status, optional }) => isAddressStep(documentType) && status !== VERIFIED && optional);
