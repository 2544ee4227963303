import { COLORS } from '@/platform/core/identity/COLORS';
import { isAddressStep, KYC_METHOD_MAPPING, KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';

const { VERIFIED, REJECTED, MANUAL_REVIEW, LOCKED } = KYC_METHOD_STATUS;

/** The tag beside the title of a step's card on the KYC page. Steps that the player hasn't started have none. */
export const STATUS_TAGS: Record<number, { text: string; color: string; backgroundColor: string }> = {
  [MANUAL_REVIEW]: { text: 'IN PROGRESS', color: COLORS.buttercup, backgroundColor: COLORS.buttercup10 },
  [REJECTED]: { text: 'FAILED', color: COLORS.bittersweet, backgroundColor: COLORS.bittersweet10 },
  [VERIFIED]: { text: 'VERIFIED', color: COLORS.christi, backgroundColor: COLORS.christi10 },
};

/** Whether the player has submitted something for a step with this status. */
export const isSubmitted = (status?: number) => status !== undefined && STATUS_TAGS[status] !== undefined;

/** Returns the title of a step's card. Until something was submitted, a subtitle says what to do. */
export function cardTitles(documentType?: number, status?: number): { title: string; subtitle?: string } {
  const titlesFor = (name: string, instruction?: string) =>
    isSubmitted(status) ? { title: name } : { title: `Verify ${name}`, subtitle: instruction };
  if (documentType === KYC_METHOD_MAPPING.PAN) return titlesFor('PAN Card', 'Select a method to upload');
  if (documentType === KYC_METHOD_MAPPING.BANK) return titlesFor('Bank Account', 'Verify with Account number (IMPS)');
  if (isAddressStep(documentType))
    return titlesFor('Address', status === LOCKED ? undefined : 'Select a method to verify');
  return { title: '' };
}
