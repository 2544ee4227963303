import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { AmountBar } from '../classic/AmountBar';
import { FlashMessage } from '../components/FlashMessage';
import { SafetyBadge } from '../components/SafetyBadge';
import { StepScreen } from '../components/StepScreen';
import { getAvailablePaymentMethods } from '../setup/getAvailablePaymentMethods';
import type { MethodStepProps } from '../stepProps';
import { type ManagedSection, MethodSections } from './components/MethodSections';
import { PaymentFooter } from './components/PaymentFooter';
import { ViewDetails } from './components/ViewDetails';
import { amountDetails, methodsShown } from './events';
import { isListed } from './methodRows';
import type { MethodView } from './methodStep';
import { AmountDetails } from './sheets/AmountDetails';
import { ManagePaymentMethodsModal } from './sheets/ManagePaymentMethodsModal';
import { useMethodStep } from './useMethodStep';
import { CardDetails } from './views/CardDetails';
import { PaytmDetails } from './views/PaytmDetails';
import { UPIAppsList } from './views/UPIAppsList';
import { UPIDetails } from './views/UPIDetails';

const TITLES: Record<MethodView['method'], string> = {
  CARD: 'Credit/ Debit/ ATM Card',
  PAYTM: 'Paytm Verification',
  COLLECT: 'Pay via UPI ID',
  UPI: 'UPI Apps',
};

const MESSAGE_MS = 3_000;

/** The method step: the list of methods, or the form that one of them needs. */
export function Payments(props: MethodStepProps) {
  const { paymentConfig, savedWallets, lastPaymentData } = props;
  const { step, view, closeView, onPaytmLinkSuccess, flash, closeFlash } = useMethodStep(props);
  const maxUPIApps = useSelector(({ splashStore }: PlatformState) => splashStore.maxUPIAppsToShow);
  const [managed, setManaged] = useState<ManagedSection>();
  const [showsDetails, setShowsDetails] = useState(false);

  const trackShown = useEffectEvent(() => methodsShown(props));
  useEffect(() => trackShown(), []);

  const isClassic = props.flow === 'classic';
  const sections = getAvailablePaymentMethods(
    paymentConfig,
    props,
    step.amount,
    isClassic ? undefined : maxUPIApps || undefined,
  );
  const hasMethods = Object.values(sections).some(isListed);
  const allOf = (section: string) =>
    getAvailablePaymentMethods(paymentConfig, props, step.amount)[section]?.options ?? [];
  const paytm = savedWallets.find(({ wallet }) => wallet === 'PAYTM');

  const showDetails = (isOpen: boolean) => {
    setShowsDetails(isOpen);
    amountDetails(isOpen ? 'view' : 'close');
  };
  return (
    <>
      <StepScreen
        // Each view starts scrolled to the top.
        key={view?.method}
        title={view ? TITLES[view.method] : 'Payment Methods'}
        subtitle={!isClassic && <ViewDetails onPress={() => showDetails(true)} />}
        headerEnd={view ? undefined : <SafetyBadge />}
        onBack={view ? closeView : props.onPressBack}
      >
        {isClassic && <AmountBar amount={step.amount} ranges={props.packOfferCashConfig} />}
        {!view && !hasMethods && (
          <EmptyPage picture="wTrans" title="No payment method is available" text="Please try again later." />
        )}
        {!view && hasMethods && (
          <>
            <MethodSections
              sections={sections}
              step={step}
              deposit={{
                paytm,
                banks: paymentConfig.NETBANKING.allBanks,
                showBonusForTokenizedCards: props.showBonusForTokenizedCards,
                tokenization: paymentConfig.tokenization,
              }}
              onManage={setManaged}
            />
            <PaymentFooter />
          </>
        )}
        {view?.method === 'CARD' && <CardDetails step={step} bannedCards={paymentConfig.unsupportedCardBins} />}
        {view?.method === 'COLLECT' && <UPIDetails step={step} />}
        {view?.method === 'UPI' && <UPIAppsList upiApps={allOf('UPI')} step={step} />}
        {view?.method === 'PAYTM' && <PaytmDetails target={view.target} step={step} onSuccess={onPaytmLinkSuccess} />}
      </StepScreen>
      <FlashMessage
        message={flash.message}
        messageType={flash.type}
        timing={MESSAGE_MS}
        onAnimationComplete={closeFlash}
      />
      {showsDetails && (
        <AmountDetails breakdown={props.breakdown} amount={step.amount} onClose={() => showDetails(false)} />
      )}
      {managed && (
        <ManagePaymentMethodsModal
          typeOfSection={managed}
          methods={allOf(managed)}
          wallet={paytm}
          onClose={() => setManaged(undefined)}
          onRemoved={(message) => {
            // The player may have opened the other section's sheet meanwhile.
            setManaged((now) => (now === managed ? undefined : now));
            step.say(message, 'SUCCESS');
          }}
          onRefresh={props.onRefresh}
          onUnlinkPaytmSuccess={() => props.onUnlinkPaytmSuccess(lastPaymentData?.paymentType === 'PAYTM')}
        />
      )}
    </>
  );
}
