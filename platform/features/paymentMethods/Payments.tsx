import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { handleAndroidBackButton } from '@/platform/core/utils/userMessages';
import { Screen } from '@/platform/ui/Screen';
import { MessagePopUp } from '../addCash/components/MessagePopUp';
import { getAvailablePaymentMethods } from '../addCash/getAvailablePaymentMethods';
import type { MethodStepProps } from '../addCash/stepProps';
import { type ManagedSection, MethodSections } from './components/MethodSections';
import { PaymentFooter } from './components/PaymentFooter';
import { SafetyBadge } from './components/SafetyBadge';
import { ViewDetails } from './components/ViewDetails';
import { amountDetails, methodsShown } from './events';
import type { ChosenRow, MethodStep, MethodView } from './methodStep';
import { AmountDetails } from './sheets/AmountDetails';
import { ManagePaymentMethodsModal } from './sheets/ManagePaymentMethodsModal';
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
const NO_MESSAGE = { message: '', type: 'ERROR' as const };
/** The list has the linked wallet by then. */
const LINKED_DELAY_MS = 200;

/** How it is paid: the methods, or what one of them wants to know. */
export function Payments(props: MethodStepProps) {
  const { paymentConfig, savedWallets, lastPaymentData, isPaymentStarted, isHandedOver } = props;
  const amount = Number(props.amount);
  const maxUPIApps = useSelector(({ splashStore }: PlatformState) => splashStore.maxUPIAppsToShow);
  const [view, setView] = useState<MethodView>();
  const [chosen, setChosen] = useState<ChosenRow>();
  const [managed, setManaged] = useState<ManagedSection>();
  const [flash, setFlash] = useState<{ message: string; type: 'ERROR' | 'SUCCESS' | 'WARNING' }>(NO_MESSAGE);
  const [showsDetails, setShowsDetails] = useState(false);
  const [picked, setPicked] = useState<{ paymentType: string; paymentInstrument: string }>();

  const tellShown = useEffectEvent(() => methodsShown(props));
  useEffect(() => tellShown(), []);

  // Until then the view shows that it works, and keeps what was typed should the payment be refused.
  useEffect(() => {
    if (isHandedOver) setView(undefined);
  }, [isHandedOver]);

  const closeView = () => {
    props.onLeavePayment();
    setView(undefined);
  };
  const onBackKey = useEffectEvent(closeView);
  useEffect(() => (view ? handleAndroidBackButton(() => onBackKey()) : undefined), [view]);

  const linked = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(linked.current), []);
  const onPaytmLinkSuccess = (walletId: string) => {
    props.onRefreshWallet(walletId);
    linked.current = setTimeout(() => {
      setFlash({ message: 'Paytm wallet linked successfully!', type: 'SUCCESS' });
      setView((now) => (now?.method === 'PAYTM' ? undefined : now));
    }, LINKED_DELAY_MS);
  };

  const step: MethodStep = {
    amount,
    maxAmountLimitErrorMsg: paymentConfig.maxAmountLimitErrorMsg,
    userType: props.userType,
    chosen,
    choose: setChosen,
    pay: (pick) => {
      if (isPaymentStarted) return;
      setPicked({ paymentType: pick.paymentType, paymentInstrument: pick.paymentInstrument });
      props.onChangeExpressCheckout(pick);
    },
    isPaymentStarted,
    isPayingBy: (type, instrument = picked?.paymentInstrument) =>
      isPaymentStarted && picked?.paymentType === type && picked.paymentInstrument === instrument,
    isHandedOver,
    open: setView,
    say: (message, type = 'ERROR') => setFlash({ message, type }),
  };
  const sections = getAvailablePaymentMethods(paymentConfig, props, amount, maxUPIApps || undefined);
  const allOf = (section: string) => getAvailablePaymentMethods(paymentConfig, props, amount)[section]?.options ?? [];
  const paytm = savedWallets.find(({ wallet }) => wallet === 'PAYTM');

  const showDetails = (isOpen: boolean) => {
    setShowsDetails(isOpen);
    amountDetails(isOpen ? 'view' : 'close');
  };
  return (
    <>
      <Screen
        title={view ? TITLES[view.method] : 'Payment Methods'}
        subtitle={<ViewDetails onPress={() => showDetails(true)} />}
        headerEnd={view ? undefined : <SafetyBadge />}
        onBack={view ? closeView : props.onPressBack}
      >
        {!view && (
          <>
            <MethodSections
              sections={sections}
              step={step}
              paytm={paytm}
              cards={{
                showBonusForTokenizedCards: props.showBonusForTokenizedCards,
                tokenization: paymentConfig.tokenization,
              }}
              onManage={setManaged}
            />
            {Object.keys(sections).length > 0 && <PaymentFooter />}
          </>
        )}
        {view?.method === 'CARD' && <CardDetails step={step} bannedCards={paymentConfig.unsupportedCardBins} />}
        {view?.method === 'COLLECT' && <UPIDetails step={step} />}
        {view?.method === 'UPI' && <UPIAppsList upiApps={allOf('UPI')} step={step} />}
        {view?.method === 'PAYTM' && <PaytmDetails target={view.target} step={step} onSuccess={onPaytmLinkSuccess} />}
      </Screen>
      <MessagePopUp msg={flash.message} type={flash.type} onDone={() => setFlash(NO_MESSAGE)} />
      {showsDetails && <AmountDetails breakdown={props.breakdown} amount={amount} onClose={() => showDetails(false)} />}
      {managed && (
        <ManagePaymentMethodsModal
          typeOfSection={managed}
          methods={allOf(managed)}
          wallet={paytm}
          onClose={() => setManaged(undefined)}
          onRemoved={(message) => {
            setManaged(undefined);
            setFlash({ message, type: 'SUCCESS' });
          }}
          onRefresh={props.onRefresh}
          onUnlinkPaytmSuccess={() => props.onUnlinkPaytmSuccess(lastPaymentData?.paymentType === 'PAYTM')}
        />
      )}
    </>
  );
}
