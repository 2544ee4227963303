import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { secureEntryProps } from '@/device/secureEntryProps';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { MainButton } from '@/platform/ui/MainButton';
import { afterPopups } from '@/platform/ui/popups/openPopups';
import { isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowDetails, RowNote, RowRadio } from '../components/MethodRowFrame';
import { cardTitle } from '../methodRows';
import type { CardRowProps } from './CardPayment';

const MAX_CVV_DIGITS = 4;

/** A saved card, which only needs its CVV. */
export function SavedCardPayment({ row, section, step, showBonusForTokenizedCards, tokenization }: CardRowProps) {
  const { cardFingerprint = '', cardNumber, tokenizeSupport } = row;
  const isOver = isMaxAddLimitError(step.amount, row.maxAmountLimit);
  const isChosen = step.chosen?.method === cardFingerprint && step.chosen.section === section;
  const bonus = showBonusForTokenizedCards && tokenizeSupport && tokenization?.savedCardMsg;
  return (
    <MethodRowFrame
      image="card"
      title={cardTitle(row)}
      details={
        <>
          <RowDetails>{cardNumber}</RowDetails>
          {bonus && <RowNote icon="tag-fill" text={bonus} color={THEME.onWhite.success} />}
        </>
      }
      option={{ maxAmountLimit: row.maxAmountLimit }}
      step={step}
      isDimmed={isOver}
      end={<RowRadio isChosen={isChosen} />}
      isChosen={isChosen}
      disabled={isOver}
      onPress={() => step.choose(row, section)}
    >
      {isChosen && <CvvEntry cardFingerprint={cardFingerprint} step={step} />}
    </MethodRowFrame>
  );
}

function CvvEntry({ cardFingerprint, step }: { cardFingerprint: string; step: CardRowProps['step'] }) {
  const [cvv, setCvv] = useState('');
  const [isWrong, setWrong] = useState(false);
  const field = useRef<TextInput>(null);
  useEffect(() => afterPopups(() => field.current?.focus()), []);
  const type = (text: string) => {
    setWrong(false);
    setCvv(text);
  };
  useEffect(() => {
    if (step.isHandedOver) setCvv('');
  }, [step.isHandedOver]);

  const pay = () => {
    if (!/^\d+$/.test(cvv)) return setWrong(true);
    const card = { key: 'cards', paymentType: 'CARD', paymentInstrument: cardFingerprint };
    step.pay({ ...card, saved: true, currentCvv: cvv });
  };
  return (
    <View style={styles.entry}>
      <TextField
        onWhite
        ref={field}
        aria-label="CVV"
        placeholder="CVV"
        inputMode="numeric"
        returnKeyType="done"
        maxLength={MAX_CVV_DIGITS}
        value={cvv}
        error={isWrong ? languagesJson.getValue('addCash', 'invalidCVV') : ''}
        onChangeText={type}
        onSubmitEditing={pay}
        {...secureEntryProps}
        place={styles.field}
      />
      <MainButton
        onWhite
        title={`Pay ₹${step.amount}`}
        isBusy={step.isPaymentStarted}
        onPress={pay}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { alignItems: 'flex-start', flexDirection: 'row', gap: normalize(12), marginBottom: -normalize(16) },
  field: { flex: 2 },
  button: { alignSelf: 'flex-start', flex: 3, minHeight: normalize(54) },
});
