/*
 * Turns the status of an address verification into the title, subtitle and coloured status text of
 * a button. All fields are optional, and a caller must cope with an empty result.
 */
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { THEME } from '@/platform/core/theme/THEME';
import { languagesJson } from '@/platform/i18n/languagesJson';

interface AddressButtonTexts {
  title?: string;
  subtitle?: string;
  status?: { text: string; color: string };
}

/** Returns the texts for the status of the address verification. `subtitle` names the accepted documents. */
export function getAddressButtonTexts(addressStatus: unknown, subtitle?: string): AddressButtonTexts {
  const title = languagesJson.getValue('addressVerification', 'title');
  // Null and undefined count as `DEFAULT`, so a user without a status is invited to verify. A
  // value that matches no case gets no texts.
  switch (addressStatus ?? VERIFICATION_STATUS.DEFAULT) {
    // The one case that passes `subtitle` on: the documents matter only before the user has sent
    // any.
    case VERIFICATION_STATUS.DEFAULT:
      return { title: languagesJson.getValue('addressVerificationCashApp', 'verify'), subtitle };
    case VERIFICATION_STATUS.MANUAL_REVIEW:
      return {
        title,
        status: { text: languagesJson.getValue('addressVerificationCashApp', 'progress'), color: THEME.notice },
      };
    case VERIFICATION_STATUS.REJECTED:
      return {
        title,
        status: { text: languagesJson.getValue('addressVerificationCashApp', 'failed'), color: THEME.danger },
      };
    case VERIFICATION_STATUS.VERIFIED:
      return { title: languagesJson.getValue('addressVerification', 'addressVerified') };
    default:
      return {};
  }
}
