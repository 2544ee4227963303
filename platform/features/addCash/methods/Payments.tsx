/*
 * Draws the payment method step of a deposit: the list of methods or, while `view` is set, the
 * form that one method needs. `useMethodStep` supplies that state, and the sections are computed
 * anew on each render from the payment configuration and the amount. The `step` object is handed
 * down to the rows and forms, and through it they can open a view; `closeView` is the way back.
 * The flash message, amount breakdown and sheet for saved methods sit beside the keyed screen, so
 * a change of view does not remount them.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { AmountBar } from '../classic/AmountBar';
import { FlashMessage } from '../components/FlashMessage';
import { SafetyBadge } from '../components/SafetyBadge';
import { StepScreen } from '../components/StepScreen';
import { endAttempt } from '../payment/attempt';
import { getAvailablePaymentMethods } from '../setup/getAvailablePaymentMethods';
import type { MethodStepProps } from '../stepProps';
import { type ManagedSection, MethodSections } from './components/MethodSections';
import { PaymentFooter } from './components/PaymentFooter';
import { ViewDetailsLink } from './components/ViewDetailsLink';
import { trackAmountDetails, trackMethodListShown } from './events';
import { isSectionShown } from './methodRows';
import type { MethodView } from './methodStep';
import { AmountDetails } from './sheets/AmountDetails';
import { ManagePaymentMethodsModal } from './sheets/ManagePaymentMethodsModal';
import { useMethodStep } from './useMethodStep';
import { CardDetails } from './views/CardDetails';
import { PaytmDetails } from './views/PaytmDetails';
import { UPIAppsList } from './views/UPIAppsList';
import { UPIDetails } from './views/UPIDetails';

/**
 * The record type demands a title for each method a view can have, so a new one fails to compile
 * until it is added here.
 */
const TITLES: Record<MethodView['method'], string> = {
  CARD: 'Credit/ Debit/ ATM Card',
  PAYTM: 'Paytm Verification',
  COLLECT: 'Pay via UPI ID',
  UPI: 'UPI Apps',
};

const MESSAGE_DURATION_MS = 3_000;

/** The method step: the list of methods, or the form that one of them needs. */
export function Payments(props: MethodStepProps) {
  const { paymentConfig, savedWallets, lastPaymentData } = props;
  const { step, view, closeView, onPaytmLinkSuccess, flash, closeFlash } = useMethodStep(props);
  // Zero counts as unset: `maxUPIApps || undefined` below turns it into no cap.
  const maxUPIApps = useSelector(({ splashStore }: PlatformState) => splashStore.maxUPIAppsToShow);
  // Names the section whose sheet is open; undefined means closed. It is set only if
  // `endAttempt()` returns a truthy value.
  const [managedSection, setManagedSection] = useState<ManagedSection>();
  const [isAmountDetailsOpen, setAmountDetailsOpen] = useState(false);

  // The effect event reads the props without making them dependencies, so the list is reported
  // once per mount. Going to a form and back does not report it again, because this component
  // stays mounted.
  const trackShown = useEffectEvent(() => trackMethodListShown(props));
  useEffect(() => trackShown(), []);

  const isClassic = props.flow === 'classic';
  const listMethods = (maxApps?: number) => getAvailablePaymentMethods(paymentConfig, props, step.amount, maxApps);
  // With the GST wallet, the list shows only the first UPI apps, and "View All" opens a list of all.
  const sections = listMethods(isClassic ? undefined : maxUPIApps || undefined);
  // Asks without a cap, so the UPI view and the sheet also get options that the list leaves out.
  // An absent section gives an empty array.
  const allMethodsOf = (section: string) => listMethods()[section]?.options ?? [];
  // Applies the same test as `MethodSections`, so the empty page replaces the list just when no
  // section would be drawn.
  const hasSections = Object.values(sections).some(isSectionShown);
  const paytmWallet = savedWallets.find(({ wallet }) => wallet === 'PAYTM');

  const openAmountDetails = () => {
    setAmountDetailsOpen(true);
    trackAmountDetails('view');
  };
  // Closing is reported too, so the sheet has to close through this function and not by setting
  // the state alone.
  const closeAmountDetails = () => {
    setAmountDetailsOpen(false);
    trackAmountDetails('close');
  };
  return (
    <>
      <StepScreen
        // Each view starts scrolled to the top.
        key={view?.method}
        title={view ? TITLES[view.method] : 'Payment Methods'}
        subtitle={!isClassic && <ViewDetailsLink onPress={openAmountDetails} />}
        headerEnd={view ? undefined : <SafetyBadge />}
        onBack={view ? closeView : props.onPressBack}
      >
        {isClassic && <AmountBar amount={step.amount} ranges={props.packOfferCashConfig} />}
        {!view && !hasSections && (
          <EmptyPage picture="wTrans" title="No payment method is available" text="Please try again later." />
        )}
        {!view && hasSections && (
          <>
            <MethodSections
              sections={sections}
              step={step}
              rowExtras={{
                paytmWallet,
                banks: paymentConfig.NETBANKING.allBanks,
                showBonusForTokenizedCards: props.showBonusForTokenizedCards,
                tokenization: paymentConfig.tokenization,
              }}
              onManage={(section) => endAttempt() && setManagedSection(section)}
            />
            <PaymentFooter />
          </>
        )}
        {view?.method === 'CARD' && <CardDetails step={step} bannedCards={paymentConfig.unsupportedCardBins} />}
        {view?.method === 'COLLECT' && <UPIDetails step={step} />}
        {view?.method === 'UPI' && <UPIAppsList upiApps={allMethodsOf('UPI')} step={step} />}
        {view?.method === 'PAYTM' && <PaytmDetails target={view.target} step={step} onSuccess={onPaytmLinkSuccess} />}
      </StepScreen>
      <FlashMessage
        message={flash.message}
        messageType={flash.type}
        timing={MESSAGE_DURATION_MS}
        onAnimationComplete={closeFlash}
      />
      {isAmountDetailsOpen && (
        <AmountDetails breakdown={props.breakdown} amount={step.amount} onClose={closeAmountDetails} />
      )}
      {managedSection && (
        <ManagePaymentMethodsModal
          typeOfSection={managedSection}
          methods={allMethodsOf(managedSection)}
          wallet={paytmWallet}
          onClose={() => setManagedSection(undefined)}
          onRemoved={(message) => {
            // The player may have opened the other section's sheet meanwhile.
            setManagedSection((current) => (current === managedSection ? undefined : current));
            // Runs even if the sheet was left open above. For example, if a card removal finishes
            // after the "WALLET" sheet was opened, that sheet stays and the message still appears.
            step.showMessage(message, 'SUCCESS');
          }}
          onRefresh={props.onRefresh}
          onUnlinkPaytmSuccess={() => {
            // False when there is no last payment.
            const wasPreferred = lastPaymentData?.paymentType === 'PAYTM';
            props.onUnlinkPaytmSuccess(wasPreferred);
          }}
        />
      )}
    </>
  );
}
