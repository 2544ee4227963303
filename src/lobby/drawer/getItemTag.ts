import { KYC_STATUS_CODE } from '@/platform';

export interface ItemTag {
  text: string;
  color: string;
  /** A number on red, in place of a word. */
  isCount?: boolean;
}

interface Facts {
  kycStatusCode?: number;
  activeMissions?: number;
  /** A mission rewards who proves their identity. */
  isKycMissionAvailable?: boolean;
}

/** What stands beside the menu item of that name, if anything. */
export function getItemTag(name: string, facts: Facts): ItemTag | undefined {
  const { kycStatusCode, activeMissions, isKycMissionAvailable } = facts;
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
