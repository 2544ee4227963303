import { KYC_STATUS_CODE } from '@/platform';

export interface ItemTag {
  text: string;
  color: string;
  /** The text is a number, shown on red. */
  isCount?: boolean;
}

interface TagInputs {
  kycStatusCode?: number;
  activeMissions?: number;
  /** There is a mission that rewards verifying one's identity. */
  isKycMissionAvailable?: boolean;
}

/** Returns the tag shown beside the menu item with this name, if any. */
export function getItemTag(name: string, inputs: TagInputs): ItemTag | undefined {
  const { kycStatusCode, activeMissions, isKycMissionAvailable } = inputs;
  if (name === 'missions' && activeMissions) {
    return { text: String(activeMissions), color: '#E5484D', isCount: true };
  }
  if (name !== 'verify_kyc') return undefined;
  switch (kycStatusCode) {
    case KYC_STATUS_CODE.COMPLETED:
      return { text: 'VERIFIED', color: '#83FF9A' };
    case KYC_STATUS_CODE.NOT_DONE:
      return { text: isKycMissionAvailable ? 'EARN CASH' : 'VERIFY', color: '#FFE0A3' };
    case KYC_STATUS_CODE.PENDING:
      return { text: 'PENDING', color: '#F08D32' };
    case KYC_STATUS_CODE.REJECTED:
      return { text: 'REJECTED', color: '#FF6F5B' };
    default:
      return undefined;
  }
}
