import { useEffect, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { secureEntryProps } from '@/device/secureEntryProps';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { MainButton } from '@/platform/ui/MainButton';
import { afterPopups } from '@/platform/ui/popups/openPopups';
import { usePaymentInput } from '../../payment/attempt';
import { isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowDetails, RowNote, RowRadio } from '../components/MethodRowFrame';
import { cardTitle, rowKeyOf } from '../methodRows';
import type { CardRowProps } from './CardPayment';

const MAX_CVV_DIGITS = 4;
const EMPTY_ENTRY = { cvv: '', isInvalid: false };

/** The row of a saved card. A tap selects it, and shows a field for the CVV beside the pay button. */
export function SavedCardPayment({ row, section, step, showBonusForTokenizedCards, tokenization }: CardRowProps) {
  const { cardFingerprint = '', cardNumber, tokenizeSupport } = row;
  const isAboveLimit = isMaxAddLimitError(step.amount, row.maxAmountLimit);
  const isSelected = step.selectedRow?.key === rowKeyOf(row) && step.selectedRow.section === section;
  const bonusText = showBonusForTokenizedCards && tokenizeSupport && tokenization?.savedCardMsg;
  // Kept while another method is selected.
  const [entry, setEntry, clearEntry] = usePaymentInput(EMPTY_ENTRY);
  useEffect(() => {
    if (step.hasSdkTakenOver) clearEntry();
  }, [step.hasSdkTakenOver, clearEntry]);
  return (
    <MethodRowFrame
      image="card"
      title={cardTitle(row)}
      details={
        <>
          <RowDetails>{cardNumber}</RowDetails>
          {bonusText && <RowNote text={bonusText} color={THEME.onWhite.success} />}
        </>
      }
      // Without the warning or offer for cards, which the row for a new card shows.
      option={{ maxAmountLimit: row.maxAmountLimit }}
      step={step}
      isDimmed={isAboveLimit}
      end={<RowRadio isSelected={isSelected} />}
      isSelected={isSelected}
      disabled={isAboveLimit}
      onPress={() => step.selectRow(row, section)}
    >
      {isSelected && <CvvForm cardFingerprint={cardFingerprint} step={step} entry={entry} onChange={setEntry} />}
    </MethodRowFrame>
  );
}

interface CvvFormProps {
  cardFingerprint: string;
  step: CardRowProps['step'];
  entry: typeof EMPTY_ENTRY;
  onChange: (entry: typeof EMPTY_ENTRY) => void;
}

function CvvForm({ cardFingerprint, step, entry: { cvv, isInvalid }, onChange }: CvvFormProps) {
  const field = useRef<TextInput>(null);
  const isPaying = step.isPayingBy('CARD', cardFingerprint);
  // Wait for open popups to close, as they would take the focus away again.
  useEffect(() => afterPopups(() => field.current?.focus()), []);

  const pay = () => {
    if (isPaying) return;
    if (!/^\d+$/.test(cvv)) return onChange({ cvv, isInvalid: true });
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
        error={isInvalid ? languagesJson.getValue('addCash', 'invalidCVV') : ''}
        onChangeText={(text) => onChange({ cvv: text, isInvalid: false })}
        onSubmitEditing={pay}
        {...secureEntryProps}
        place={styles.field}
      />
      <MainButton onWhite title={`Pay ₹${step.amount}`} isBusy={isPaying} onPress={pay} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The negative margin makes up for the empty lines that the field reserves for its error.
  entry: { alignItems: 'flex-start', flexDirection: 'row', gap: normalize(12), marginBottom: -normalize(16) },
  field: { flex: 2 },
  button: { alignSelf: 'flex-start', flex: 3, minHeight: normalize(54) },
});
