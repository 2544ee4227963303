import { KYC_STATUS_CODE } from '@/platform';

export interface ItemTag {
  text: string;
  color: string;
  /** Whether the text is a number, such as that of the player's missions. */
  isCount?: boolean;
}

interface TagInputs {
  kycStatusCode?: number;
  activeMissions?: number;
  /** Whether the player can earn cash by completing the identity check. */
  isKycMissionAvailable?: boolean;
}

/** Returns the small coloured label beside the item with this name in the Home screen's menu, if it has one. */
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
