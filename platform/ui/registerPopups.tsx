import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerRootPart } from '@/platform/core/root/registerRootPart';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { AccessDeniedData } from './AccessDenied';
import type { LockedData } from './LockedModal';
import { registerDialogLater } from './registerDialogLater';
import { SigningOut } from './SigningOut';

declare global {
  interface PlatformDialogs {
    ACCESS_DENIED: AccessDeniedData;
    /** The support's address follows the text. */
    BLOCKED_INFO: { goBack?: () => void; text?: string } | undefined;
    BLOCKED_REFERRAL: { goBack?: () => void } | undefined;
    LOCKED_MODAL: LockedData;
  }
}

const blockedInfo = async () => (await import('./BlockedInfoModal')).BlockedInfoModal;

registerDialogLater(platformDialogs, 'ACCESS_DENIED', async () => (await import('./AccessDenied')).AccessDenied);
registerDialogLater(platformDialogs, 'BLOCKED_INFO', blockedInfo);
registerDialogLater(platformDialogs, 'BLOCKED_REFERRAL', async () => {
  const BlockedInfoModal = await blockedInfo();
  return (props) => <BlockedInfoModal {...props} text={languagesJson.getValue('userBlocking', 'referralInfo')} />;
});
registerDialogLater(platformDialogs, 'LOCKED_MODAL', async () => (await import('./LockedModal')).LockedModal);

registerRootPart({ name: 'signing out', when: 'signedIn', Part: SigningOut });
