import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { ClassicPaymentSuccess } from '../classic/ClassicPaymentSuccess';
import { RetryBenefits } from '../classic/RetryBenefits';
import { MessagePopUp } from '../components/MessagePopUp';
import { PaymentFailed } from '../components/PaymentFailed';
import { PaymentProgress } from '../components/PaymentProgress';
import { PaymentSuccess } from '../components/PaymentSuccess';
import { TokenizationPopup } from '../components/TokenizationPopup';
import { closePayment } from '../payment/currentPayment';
import { answerCardStorage } from '../payment/runPayment';
import type { AddCashEntry } from '../routes';
import type { useAddCashScreen } from '../useAddCashScreen';
import { useAfterPayment } from './useAfterPayment';

const SHEET_ANIMATION_MS = 180;

export interface VisitProps {
  entry: AddCashEntry;
  /** When the player opened add cash. Stays the same if add cash is opened again for the same game. */
  openedAt: number;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

interface Props extends VisitProps {
  screen: ReturnType<typeof useAddCashScreen>;
}

/** Shows the state of the payment over add cash. The wallet that it was started with decides how the result looks. */
export function PaymentViews({ entry, openedAt, navigation, screen }: Props) {
  const { run, visit, notice, closeNotice, reload } = screen;
  const { setup, paymentConfig } = visit.configuration;
  const { receiptInSheet, closeReceipt, closeAddCash } = useAfterPayment({ entry, openedAt, run, navigation, reload });
  const payment = 'payment' in run ? run.payment : undefined;
  const isClassic = payment?.flow === 'classic';
  const needsKyc = Boolean(setup?.isBlocked && setup.showKyc);
  const text = textsOf('addCash');
  const progress =
    run.state === 'checking'
      ? text('loaderInProgress')
      : run.state === 'charged'
        ? stringFormatting(text('paidUnseen'), [run.payment.facts.amount])
        : undefined;
  const closeFailure = () => {
    closePayment();
    // Don't lead players back to a button with which they would pay again.
    if (run.state === 'failed' && run.isPending && !run.payment.isResumed) closeAddCash();
  };
  return (
    <>
      <MessagePopUp msg={notice} type="ERROR" onDone={closeNotice} />
      <TokenizationPopup
        isOpen={run.state === 'choosingCardStorage'}
        onAction={answerCardStorage}
        showBonus={Boolean(setup?.issueBonusForTokenizedCards)}
        data={paymentConfig?.tokenization?.popup}
      />
      {progress && <PaymentProgress text={progress} onLeave={closeAddCash} />}
      <CustomModal
        isDisplay={receiptInSheet !== undefined && !isClassic}
        animationDuration={SHEET_ANIMATION_MS}
        alignAt="bottom"
      >
        <PaymentSuccess orderDetails={receiptInSheet} onClose={closeReceipt} />
      </CustomModal>
      <ClassicPaymentSuccess
        paid={receiptInSheet && isClassic ? { order: receiptInSheet, deposit: payment.facts } : undefined}
        needsKyc={needsKyc}
        onClose={closeReceipt}
      />
      <PaymentFailed
        outcome={run.state === 'failed' ? run : undefined}
        onClose={closeFailure}
        retryTitle={isClassic ? 'Try Again' : undefined}
      >
        {isClassic && <RetryBenefits deposit={payment.facts} needsKyc={needsKyc} />}
      </PaymentFailed>
    </>
  );
}
