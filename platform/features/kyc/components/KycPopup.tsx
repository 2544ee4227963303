import { useEffect, useEffectEvent } from 'react';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { hasScreen, navigate } from '@/platform/core/navigation';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { getBrandName, getBrandSupport } from '@/platform/core/utils/texts';
import { CdnImages } from '@/platform/ui/CdnImages';
import { PopupEvents, PopupEventsCT } from '@/platform/ui/popups/PopupEvents';
import { getKycPopupRoute, KycPopupType, POPUP_CRITERIA } from '../kycPopupTypes';
import { PopupSheet } from './PopupSheet';

interface ConfiguredTexts {
  title?: string;
  button?: string;
  addCashTitle?: string;
  addCashButton?: string;
  withdrawTitle?: string;
  withdrawButton?: string;
  gameTitle?: string;
  gameButton?: string;
  info?: { kycRequiredMsg?: string; withdrawBlocked?: string; paidGamesBlocked?: string };
}

/** Returns the texts for a `KycPopupType`, which says what is blocked until the player completes KYC. */
function getTitleAndButton(kind: string | undefined, texts: ConfiguredTexts) {
  const { info = {} } = texts;
  switch (kind) {
    case KycPopupType.ADD_CASH_BLOCKED:
      return { title: texts.addCashTitle, text: info.kycRequiredMsg, button: texts.addCashButton };
    case KycPopupType.WITHDRAW_BLOCKED:
      return { title: texts.withdrawTitle, text: info.withdrawBlocked, button: texts.withdrawButton };
    case KycPopupType.PAID_GAMES_BLOCKED:
      return { title: texts.gameTitle, text: info.paidGamesBlocked, button: texts.gameButton };
    case KycPopupType.KYC_REQUIRED:
      return {
        title: 'To continue playing cash games, KYC verification is required.',
        text: info.paidGamesBlocked,
        button: 'Complete KYC',
      };
    default:
      return { title: texts.title, text: undefined, button: texts.button };
  }
}

/** The dialog for a player who must complete KYC before a deposit, a withdrawal or a paid game. */
export function KycPopup({ data, onClose: closeModal }: DialogProps<PlatformDialogs['POPUP_KYC']>) {
  const { kycModalType, limitText, trackingProps = {}, onClose } = data;
  const configuredTexts = platformState().splashStore.kycModalInfo as ConfiguredTexts;
  const { title, text: defaultText, button } = getTitleAndButton(kycModalType, configuredTexts);
  // A caller may pass a more specific text, such as which limit was exceeded. Both can contain placeholders.
  const text = getBrandSupport(getBrandName(limitText || defaultText));
  const trackOpened = useEffectEvent(() => {
    sendCTEvent(PopupEventsCT.VERIFY_KYC_VIEW, trackingProps);
    trackAnalyticsEvent('KYC', PopupEvents.MPF_VERIFY_KYC_VIEW, trackingProps);
    // The KYC page adds these properties to its own events.
    void AsyncStorageProvider.setKycSuperProperties({ ...trackingProps, kycPopupShownTime: Date.now() });
  });
  useEffect(() => trackOpened(), []);
  const close = () => {
    const properties = { popupRoute: getKycPopupRoute(kycModalType), criteria: POPUP_CRITERIA };
    sendCTEvent(PopupEventsCT.VERIFY_KYC_DISMISS, properties);
    closeModal();
    onClose?.();
  };
  const openKyc = () => {
    // Analytics expects a dismissal here too, before the tap on the button.
    close();
    sendCTEvent(PopupEventsCT.VERIFY_KYC_BUTTON, trackingProps);
    trackAnalyticsEvent('KYC', PopupEvents.MPF_VERIFY_KYC_VIEW_CLICK, trackingProps);
    navigate('KycUpdate');
  };
  return (
    <PopupSheet
      picture={CdnImages.rocKyc}
      title={title}
      text={text}
      button={hasScreen('KycUpdate') && button ? { title: button, onPress: openKyc } : undefined}
      onClose={close}
    />
  );
}
