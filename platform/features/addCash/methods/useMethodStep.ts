import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { handleAndroidBackButton } from '@/platform/core/utils/handleAndroidBackButton';
import type { MessageType } from '../components/FlashMessage';
import { trackMethodPicked } from '../events';
import type { MethodPick, MethodStepProps } from '../stepProps';
import { instrumentOf } from './methodRows';
import type { ChosenRow, MethodStep, MethodView } from './methodStep';

const NO_MESSAGE = { message: '', type: 'ERROR' } as const;

/** The state of the method step: its open view, selection and message. Lost when the step closes. */
export function useMethodStep(props: MethodStepProps) {
  const { isPaymentStarted, isHandedOver, cardAwaitingCvv } = props;
  const [view, setView] = useState<MethodView>();
  const [chosen, setChosen] = useState<ChosenRow | undefined>(
    cardAwaitingCvv ? { section: 'SAVED', method: cardAwaitingCvv } : undefined,
  );
  const [flash, setFlash] = useState<{ message: string; type: MessageType }>(NO_MESSAGE);
  const [picked, setPicked] = useState<Pick<MethodPick, 'paymentType' | 'paymentInstrument'>>();

  // Keep the view open until the payment SDK takes over: if the payment is refused before, nothing has to be retyped.
  useEffect(() => {
    if (isHandedOver) setView(undefined);
  }, [isHandedOver]);

  const closeView = () => {
    props.onLeavePayment();
    setView(undefined);
  };
  const onBackKey = useEffectEvent(closeView);
  // Register again after another screen was shown, as the latest handler gets the back button.
  useFocusEffect(useCallback(() => (view ? handleAndroidBackButton(() => onBackKey()) : undefined), [view]));

  /** Returns false while the list does not include the wallet yet. */
  const onPaytmLinkSuccess = async (walletId: string) => {
    if (!(await props.onRefreshWallet(walletId))) return false;
    step.say('Paytm wallet linked successfully!', 'SUCCESS');
    setView((now) => (now?.method === 'PAYTM' ? undefined : now));
    return true;
  };

  const step: MethodStep = {
    flow: props.flow,
    amount: Number(props.amount),
    maxAmountLimitErrorMsg: props.paymentConfig.maxAmountLimitErrorMsg,
    userType: props.userType,
    chosen,
    choose: (row, section) => {
      setChosen({ section, method: instrumentOf(row) });
      // The newer add cash tracks this when the player pays.
      if (props.flow === 'classic') trackMethodPicked(row.paymentMethod ?? '');
    },
    pay: (pick) => {
      if (isPaymentStarted) return;
      const { paymentType, paymentInstrument } = pick;
      setPicked({ paymentType, paymentInstrument });
      props.onChangeExpressCheckout(pick);
    },
    isPaymentStarted,
    isPayingBy: (type, instrument = picked?.paymentInstrument) =>
      isPaymentStarted && picked?.paymentType === type && picked.paymentInstrument === instrument,
    isHandedOver,
    open: (next) => {
      setFlash(NO_MESSAGE);
      setView(next);
    },
    say: (message, type = 'ERROR') => setFlash({ message, type }),
  };
  return { step, view, closeView, onPaytmLinkSuccess, flash, closeFlash: () => setFlash(NO_MESSAGE) };
}
