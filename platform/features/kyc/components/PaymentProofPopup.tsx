import { useEffect, useEffectEvent } from 'react';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { PopupEventsCT } from '@/platform/ui/popups/PopupEvents';
import { getPaymentProofPopupRoute, POPUP_CRITERIA } from '../kycPopupTypes';
import { PopupSheet } from './PopupSheet';

const text = textsOf('paymentProofPopup');

/** The dialog for a player who is blocked until they have proved a payment. Support will call them about it. */
export function PaymentProofPopup({ data, onClose: closeModal }: DialogProps<PlatformDialogs['POPUP_PAYMENT_PROOF']>) {
  const { paymentProofModalType, onClose } = data;
  const properties = {
    userId: data.data?.userId,
    route: getPaymentProofPopupRoute(paymentProofModalType),
    criteria: POPUP_CRITERIA,
  };
  const trackOpened = useEffectEvent(() => sendCTEvent(PopupEventsCT.PAYMENT_PROOF_VIEW, properties));
  useEffect(() => trackOpened(), []);
  const close = () => {
    closeModal();
    sendCTEvent(PopupEventsCT.PAYMENT_PROOF_BUTTON_CLICK, properties);
    onClose?.();
  };
  const brand = [TorvexPlatform.getAppName() ?? '', TorvexPlatform.getSupportEmail() ?? ''];
  return (
    <PopupSheet
      picture={CdnImages.rocPayProof}
      title={text('heading')}
      text={stringFormatting(text('paymentProofInfo'), brand)}
      button={{ title: text('okay'), onPress: close }}
      hasCloseButton={false}
      onClose={close}
    />
  );
}
