import { PlatformModalType } from '@/platform/core/dialogs/PlatformModalType';
import { registerDialog } from '@/platform/core/dialogs/registerDialog';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { AccessDenied } from './AccessDenied';
import { BlockedInfoModal } from './BlockedInfoModal';
import { LockedModal } from './LockedModal';

registerDialog(PlatformModalType.ACCESS_DENIED, AccessDenied);
registerDialog(PlatformModalType.BLOCKED_INFO, BlockedInfoModal);
registerDialog(PlatformModalType.BLOCKED_REFERRAL, (props) => (
  <BlockedInfoModal {...props} text={languagesJson.getValue('userBlocking', 'referralInfo')} />
));
registerDialog(PlatformModalType.LOCKED_MODAL, LockedModal);
