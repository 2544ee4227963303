import {
  isAddressStep,
  KYC_METHOD_MAPPING,
  KYC_METHOD_NAMES,
  KYC_METHOD_STATUS,
} from '@/platform/core/identity/kycSteps';
import type { AddressDoc, KycDocument } from './calls';

const { VERIFIED, REJECTED, MANUAL_REVIEW, LOCKED } = KYC_METHOD_STATUS;

/** A step of the identity check, with everything that its card on the KYC page shows. */
export interface KycCard {
  step: KycDocument;
  /** The document that the player has submitted for this step. Address steps accept several kinds of documents. */
  document: KycDocument & AddressDoc;
  /** A `KYC_METHOD_STATUS`. Undefined if the player can start with this step now. */
  status?: number;
  isLocked: boolean;
  /** Whether a line connects the card with the one above it. */
  hasTopLine: boolean;
  hasBottomLine: boolean;
  /** Whether to show the data of a document that is in review or was rejected. */
  showsDetails: boolean;
  /** Whether to show what the player can do next. */
  showsOptions: boolean;
}

/** Formats YYYY-MM-DD as DD/MM/YYYY. A date with slashes is unchanged. */
const displayDate = (date?: string) => date?.split('-').reverse().join('/');

function documentFor(step: KycDocument): KycCard['document'] {
  const { status: stepStatus, addressDocs } = step;
  if (!addressDocs?.length) return { ...step, dob: displayDate(step.dob) };
  // Several documents may have been rejected, so the one used last is shown.
  const isShown = ({ isLastUsed, status }: AddressDoc) =>
    stepStatus === REJECTED ? isLastUsed : Boolean(stepStatus) && status === stepStatus;
  // If none was submitted, only the kind of step matters. Any address document can stand for it.
  const document = addressDocs.find(isShown) ?? { documentType: KYC_METHOD_MAPPING.ADDRESS_VOTER };
  return { ...document, status: document.status || stepStatus };
}

/** Unknown steps come from a newer server, and can't be completed in this version. `LOADER` is shown while loading. */
const isKnown = ({ documentType }: KycDocument) =>
  documentType === KYC_METHOD_MAPPING.LOADER || (documentType !== undefined && documentType in KYC_METHOD_NAMES);

/**
 * Returns the cards in the server's order. An untouched step is locked until the one before it is verified; unknown
 * steps don't count. Lines connect the cards, but an optional step has none above it until all steps are verified.
 */
export function cardsOf(steps: KycDocument[]): KycCard[] {
  const isAllVerified = steps.every(({ status }) => status === VERIFIED);
  return steps.map((step, index) => {
    const previous = steps[index - 1];
    const next = steps[index + 1];
    const previousKnown = steps.slice(0, index).findLast(isKnown);
    const isUnlocked = !previousKnown || previousKnown.status === VERIFIED;
    const status = step.status || (isUnlocked ? undefined : LOCKED);
    const isCurrent = isUnlocked && status !== VERIFIED && isKnown(step);
    return {
      step,
      document: documentFor(step),
      status,
      isLocked: status === LOCKED,
      hasTopLine: Boolean(previous) && (isAllVerified || !step.optional),
      hasBottomLine: Boolean(next) && (isAllVerified || !next?.optional),
      showsDetails: isCurrent && (status === MANUAL_REVIEW || status === REJECTED),
      showsOptions: isCurrent && status !== MANUAL_REVIEW,
    };
  });
}

/** Returns for example "PAN, bank account and address document". */
export function documentNames(steps: KycDocument[]): string {
  const names = steps.flatMap(({ documentType = 0 }) => KYC_METHOD_NAMES[documentType] ?? []);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' and ');
}

/** Whether to note that the names on the documents must match: if there are several, until the first is submitted. */
export const needsNameNote = (steps: KycDocument[]): boolean => steps.length !== 1 && !steps[0]?.status;

/** Whether the address can be verified later, because its step is optional. */
export const canVerifyAddressLater = (steps: KycDocument[]): boolean =>
  steps.some(({ documentType, status, optional }) => isAddressStep(documentType) && status !== VERIFIED && optional);
