import { StyleSheet, View } from 'react-native';
import { secureEntryProps } from '@/device/secureEntryProps';
import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { normalize } from '@/platform/core/theme/normalize';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { MainButton } from '@/platform/ui/MainButton';
import { FormPanel } from '../components/FormPanel';
import type { MethodStep } from '../methodStep';
import { useCardForm } from '../useCardForm';

const text = textsOf('addCash');

interface Props {
  step: MethodStep;
  bannedCards: PaymentConfig['unsupportedCardBins'];
}

/** The form for a new card. */
export function CardDetails({ step, bannedCards }: Props) {
  const { form, errors, isChecking, cardNumberField, expiryField, cvvField, changeField, submit } = useCardForm(
    step,
    bannedCards,
  );
  const sharedProps = { onWhite: true, inputMode: 'numeric', autoComplete: 'off' } as const;
  return (
    <FormPanel>
      <TextField
        {...sharedProps}
        ref={cardNumberField}
        autoFocus
        label={text('cardNumberHeading')}
        placeholder={text('cardNumberPlaceHolder')}
        value={form.cardNumber}
        error={errors.cardNumber ?? ''}
        onChangeText={changeField('cardNumber')}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => expiryField.current?.focus()}
      />
      <View style={styles.pair}>
        <TextField
          {...sharedProps}
          ref={expiryField}
          label={text('expiryHeading')}
          placeholder={text('expiryPlaceholder')}
          value={form.expiry}
          error={errors.expiry ?? ''}
          onChangeText={changeField('expiry')}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => cvvField.current?.focus()}
          place={styles.half}
        />
        <TextField
          {...sharedProps}
          {...secureEntryProps}
          ref={cvvField}
          label={text('cvvHeading')}
          placeholder={text('cvvPlaceHolder')}
          value={form.cvv}
          error={errors.cvv ?? ''}
          onChangeText={changeField('cvv')}
          returnKeyType="done"
          onSubmitEditing={() => void submit()}
          place={styles.half}
        />
      </View>
      <MainButton
        onWhite
        title={stringFormatting(text('payAmount'), [step.amount])}
        isBusy={isChecking || step.isPaymentStarted}
        onPress={() => void submit()}
      />
    </FormPanel>
  );
}

const styles = StyleSheet.create({
  // Aligns the fields even if one of the labels needs two lines.
  pair: { alignItems: 'flex-end', flexDirection: 'row', gap: normalize(12) },
  half: { flex: 1 },
});
