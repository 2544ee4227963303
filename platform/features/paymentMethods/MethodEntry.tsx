import { useState } from 'react';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/ErrorLine';
import { MainButton } from '@/platform/ui/MainButton';
import { TextField } from '@/platform/ui/TextField';
import { validateCard } from '../addCash/calls';
import type { MethodRow } from '../addCash/getAvailablePaymentMethods';
import type { MethodStepProps } from '../addCash/stepProps';

const text = (key: Parameters<typeof languagesJson.getValue<'addCash'>>[1]) => languagesJson.getValue('addCash', key);

/** What a method wants to know before it can pay: a card, its CVV alone, or a UPI id. */
export function MethodEntry({ row, step }: { row: MethodRow; step: MethodStepProps }) {
  const [typed, setTyped] = useState({ first: '', expiry: '', cvv: '' });
  const [error, setError] = useState('');
  const [isChecking, setChecking] = useState(false);
  const isSavedCard = row.cardFingerprint !== undefined;
  const isCard = row.paymentType === 'CARD';
  const type = (field: keyof typeof typed) => (value: string) => {
    setTyped({ ...typed, [field]: value });
    setError('');
  };

  const payByNewCard = async () => {
    const { first: cardNumber, expiry, cvv } = typed;
    setChecking(true);
    const reply = await validateCard({ cardNumber: cardNumber.replace(/\s/g, ''), monthAndYear: expiry });
    setChecking(false);
    const data = reply.success ? reply.body.data?.data : undefined;
    if (!data?.valid) return setError(data?.errorMessage ?? text('cardNumberErrorMsg'));
    const { tokenizeSupport } = data;
    const expActualData = { data, cardNumber, expiry, cvv, isSaveCardCheckboxSelected: false, tokenizeSupport };
    step.onChangeExpressCheckout({ key: 'cards', paymentType: 'CARD', paymentInstrument: '', expActualData });
  };
  const pay = () => {
    if (isSavedCard) {
      const paymentInstrument = row.cardFingerprint ?? '';
      const card = { key: 'cards', paymentType: 'CARD', paymentInstrument, saved: true, currentCvv: typed.cvv };
      return step.onChangeExpressCheckout(card);
    }
    if (isCard) return void payByNewCard();
    if (!/^[\w.-]+@\w+$/.test(typed.first)) return setError(text('upiIdErrorMsg'));
    step.onChangeExpressCheckout({ key: 'upi', paymentType: 'COLLECT', paymentInstrument: typed.first, toSave: true });
  };
  return (
    <>
      {isSavedCard && <TXText type={fontType.BC_16}>{row.cardNumber}</TXText>}
      {!isSavedCard && (
        <TextField
          label={isCard ? text('cardNumberHeading') : 'UPI ID'}
          value={typed.first}
          onChangeText={type('first')}
        />
      )}
      {isCard && !isSavedCard && (
        <TextField label={text('expiryHeading')} value={typed.expiry} onChangeText={type('expiry')} />
      )}
      {isCard && <TextField secureTextEntry label={text('cvvHeading')} value={typed.cvv} onChangeText={type('cvv')} />}
      <ErrorLine text={error} />
      <MainButton title={`Pay ₹${step.amount}`} isBusy={isChecking || step.isPaymentStarted} onPress={pay} />
    </>
  );
}
