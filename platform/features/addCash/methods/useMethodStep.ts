import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import { handleAndroidBackButton } from '@/platform/core/utils/handleAndroidBackButton';
import type { MessageType } from '../components/FlashMessage';
import { trackMethodPicked } from '../events';
import { endAttempt, leavePayment } from '../payment/attempt';
import type { MethodPick, MethodStepProps } from '../stepProps';
import { rowKeyOf } from './methodRows';
import type { MethodStep, MethodView, SelectedRow } from './methodStep';

const NO_MESSAGE = { message: '', type: 'ERROR' } as const;

/** The logic of the screen with the payment methods: its open view, selected row, message and payment. */
export function useMethodStep(props: MethodStepProps) {
  const { isPaymentStarted, hasSdkTakenOver, cardAwaitingCvv } = props;
  const [view, setView] = useState<MethodView>();
  // A player who has pressed "Pay" on the amount step, with a saved card, only has to enter its CVV here.
  const [selectedRow, setSelectedRow] = useState<SelectedRow | undefined>(
    cardAwaitingCvv
      ? { section: 'SAVED', key: rowKeyOf({ paymentType: 'CARD', paymentInstrument: cardAwaitingCvv }) }
      : undefined,
  );
  const [flash, setFlash] = useState<{ message: string; type: MessageType }>(NO_MESSAGE);
  const [lastPick, setLastPick] = useState<Pick<MethodPick, 'paymentType' | 'paymentInstrument'>>();

  // Close the form only when the payment SDK takes over: if the order is refused, nothing has to be retyped.
  useEffect(() => {
    if (hasSdkTakenOver) setView(undefined);
  }, [hasSdkTakenOver]);

  const closeView = () => {
    leavePayment();
    setView(undefined);
  };
  const onBackKey = useEffectEvent(() => {
    // An open payment page closes first.
    if (!PaymentProvider.onBackPressed()) closeView();
  });
  // The back button closes the view. Register again after another screen was shown: the latest handler gets the button.
  useFocusEffect(useCallback(() => (view ? handleAndroidBackButton(() => onBackKey()) : undefined), [view]));

  /** Loads the linked wallet and closes its form. Returns false if the wallet can't be used yet. */
  const onPaytmLinkSuccess = async (walletId: string) => {
    if (!(await props.onRefreshWallet(walletId))) return false;
    step.showMessage('Paytm wallet linked successfully!', 'SUCCESS');
    setView((current) => (current?.method === 'PAYTM' ? undefined : current));
    return true;
  };

  const step: MethodStep = {
    flow: props.flow,
    amount: Number(props.amount),
    maxAmountLimitErrorMsg: props.paymentConfig.maxAmountLimitErrorMsg,
    userType: props.userType,
    selectedRow,
    selectRow: (row, section) => {
      const key = rowKeyOf(row);
      const isDifferent = selectedRow?.section !== section || selectedRow.key !== key;
      if (isDifferent && !endAttempt()) return;
      setSelectedRow({ section, key });
      // With the GST wallet, this is tracked when the player pays.
      if (props.flow === 'classic') trackMethodPicked(row.paymentMethod ?? '');
    },
    pay: (pick) => {
      if (!endAttempt()) return;
      const { paymentType, paymentInstrument } = pick;
      setLastPick({ paymentType, paymentInstrument });
      // Starts the payment, after some checks.
      props.onChangeExpressCheckout(pick);
    },
    isPaymentStarted,
    isPayingBy: (type, instrument = lastPick?.paymentInstrument) =>
      isPaymentStarted && lastPick?.paymentType === type && lastPick.paymentInstrument === instrument,
    hasSdkTakenOver,
    openView: (next) => {
      if (!endAttempt()) return;
      setFlash(NO_MESSAGE);
      setView(next);
    },
    showMessage: (message, type = 'ERROR') => setFlash({ message, type }),
  };
  return { step, view, closeView, onPaytmLinkSuccess, flash, closeFlash: () => setFlash(NO_MESSAGE) };
}
