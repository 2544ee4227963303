import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { registerDialogLater } from './registerDialogLater';

const blockedInfo = () => import('./BlockedInfoModal').then(({ BlockedInfoModal }) => BlockedInfoModal);

registerDialogLater(PlatformModalType.ACCESS_DENIED, () =>
  import('./AccessDenied').then(({ AccessDenied }) => AccessDenied),
);
registerDialogLater(PlatformModalType.BLOCKED_INFO, blockedInfo);
registerDialogLater<{ goBack?: () => void }>(PlatformModalType.BLOCKED_REFERRAL, async () => {
  const BlockedInfoModal = await blockedInfo();
  return (props) => <BlockedInfoModal {...props} text={languagesJson.getValue('userBlocking', 'referralInfo')} />;
});
registerDialogLater(PlatformModalType.LOCKED_MODAL, () =>
  import('./LockedModal').then(({ LockedModal }) => LockedModal),
);
