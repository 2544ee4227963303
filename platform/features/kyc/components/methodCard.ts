import { COLORS } from '@/platform/core/identity/COLORS';
import { isAddressStep, KYC_METHOD_MAPPING, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import type { KycCard } from '../cardChain';

export interface MethodCardProps {
  card: KycCard;
  /** Starts at 1. */
  order: number;
}

const { VERIFIED, REJECTED, MANUAL_REVIEW, LOCKED } = KYC_METHOD_STATUS;

export const hasOutcome = (status?: number) => status !== undefined && STATUS_TAG[status] !== undefined;

export const STATUS_TAG: Record<number, { text: string; color: string; backgroundColor: string }> = {
  [MANUAL_REVIEW]: { text: 'IN PROGRESS', color: COLORS.buttercup, backgroundColor: COLORS.buttercup10 },
  [REJECTED]: { text: 'FAILED', color: COLORS.bittersweet, backgroundColor: COLORS.bittersweet10 },
  [VERIFIED]: { text: 'VERIFIED', color: COLORS.christi, backgroundColor: COLORS.christi10 },
};

/** Returns the title of a card and, until something was submitted, what to do. */
export function titlesOf(documentType?: number, status?: number): { title: string; subtitle?: string } {
  const isBegun = hasOutcome(status);
  const named = (name: string, subtitle?: string) =>
    isBegun ? { title: name } : { title: `Verify ${name}`, subtitle };
  if (documentType === KYC_METHOD_MAPPING.PAN) return named('PAN Card', 'Select a method to upload');
  if (documentType === KYC_METHOD_MAPPING.BANK) return named('Bank Account', 'Verify with Account number (IMPS)');
  if (isAddressStep(documentType)) return named('Address', status === LOCKED ? undefined : 'Select a method to verify');
  return { title: '' };
}
