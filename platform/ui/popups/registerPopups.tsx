import type { ReactNode } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { AccessDeniedData } from './AccessDenied';
import type { InfoStyles } from './InfoModalHOC';
import type { LockedData } from './LockedModal';
import { registerLazyDialog } from './registerLazyDialog';

// The dialogs that belong to no single feature.

declare global {
  interface PlatformDialogs {
    ACCESS_DENIED: AccessDeniedData;
    /** The user may not use this. The text ends with the support's address, which the dialog adds. */
    BLOCKED_INFO: { goBack?: () => void; text?: string } | undefined;
    /** Affiliates may not use the referral page. */
    BLOCKED_REFERRAL: { goBack?: () => void } | undefined;
    /** The login is locked, or the free edition lacks withdrawals. Links to the support or the cash edition. */
    LOCKED_MODAL: LockedData;
    /** Explains a tax rule, or why deposits, withdrawals or paid games are blocked while the year's tax is deducted. */
    TDS_BLOCK_MODAL: {
      title?: string;
      description?: string;
      descriptionList?: readonly string[];
      /** Replaces the "%s" in the list. */
      descriptionListReplaceText?: string;
      image?: ImageSourcePropType;
      imageUrl?: string;
      child?: ReactNode;
      styles?: InfoStyles;
      withCloseButton?: boolean;
      /** Called once, when the dialog opens. */
      initCall?: () => void;
      /** Called after the dialog has closed. */
      onClose?: () => void;
    };
  }
}

const blockedInfo = async () => (await import('./BlockedInfoModal')).BlockedInfoModal;

registerLazyDialog(platformDialogs, 'ACCESS_DENIED', async () => (await import('./AccessDenied')).AccessDenied);
registerLazyDialog(platformDialogs, 'BLOCKED_INFO', blockedInfo);
registerLazyDialog(platformDialogs, 'BLOCKED_REFERRAL', async () => {
  const BlockedInfoModal = await blockedInfo();
  return (props) => <BlockedInfoModal {...props} text={languagesJson.getValue('userBlocking', 'referralInfo')} />;
});
registerLazyDialog(platformDialogs, 'LOCKED_MODAL', async () => (await import('./LockedModal')).LockedModal);
registerLazyDialog(platformDialogs, 'TDS_BLOCK_MODAL', async () => {
  const { InfoModalHOC } = await import('./InfoModalHOC');
  return ({ data: { styles, onClose: onClosed, ...info }, onClose }) => {
    const close = () => {
      onClose();
      onClosed?.();
    };
    return (
      <InfoModalHOC
        {...styles}
        {...info}
        darkMode
        button={languagesJson.getValue('responsibleGaming', 'okay')}
        onClose={close}
      />
    );
  };
});
