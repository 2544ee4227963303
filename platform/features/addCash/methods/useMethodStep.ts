import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { handleAndroidBackButton } from '@/platform/core/utils/handleAndroidBackButton';
import type { MessageType } from '../components/FlashMessage';
import { methodPicked } from '../events';
import type { MethodPick, MethodStepProps } from '../stepProps';
import { instrumentOf } from './methodRows';
import type { ChosenRow, MethodStep, MethodView } from './methodStep';

const NO_MESSAGE = { message: '', type: 'ERROR' } as const;

/** What is open, chosen and said on the method step. All of it is gone with the step. */
export function useMethodStep(props: MethodStepProps) {
  const { isPaymentStarted, isHandedOver, wantedCard } = props;
  const [view, setView] = useState<MethodView>();
  const [chosen, setChosen] = useState<ChosenRow | undefined>(
    wantedCard ? { section: 'SAVED', method: wantedCard } : undefined,
  );
  const [flash, setFlash] = useState<{ message: string; type: MessageType }>(NO_MESSAGE);
  const [picked, setPicked] = useState<Pick<MethodPick, 'paymentType' | 'paymentInstrument'>>();

  // Until then the view shows that it works, and keeps what was typed should the payment be refused.
  useEffect(() => {
    if (isHandedOver) setView(undefined);
  }, [isHandedOver]);

  const closeView = () => {
    props.onLeavePayment();
    setView(undefined);
  };
  const onBackKey = useEffectEvent(closeView);
  // Anew after another screen: the key goes to whoever has asked for it last.
  useFocusEffect(useCallback(() => (view ? handleAndroidBackButton(() => onBackKey()) : undefined), [view]));

  /** Answers false while the list still lacks the wallet. */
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
      // The newer add cash tells it when it pays.
      if (props.flow === 'classic') methodPicked(row.paymentMethod ?? '');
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
