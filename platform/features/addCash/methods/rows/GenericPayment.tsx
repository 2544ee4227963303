import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { getPaymentMethodImage, isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowRadio } from '../components/MethodRowFrame';
import { methodPickOf, rowKeyOf } from '../methodRows';
import type { MethodStep } from '../methodStep';

export interface MethodRowProps {
  row: MethodRow;
  /** The section's key, or "All" in the list of all UPI apps. */
  section: string;
  step: MethodStep;
}

/** The row of a method without special needs, such as a UPI app: a tap selects it, and shows its pay button. */
export function GenericPayment({ row, section, step, banks }: MethodRowProps & { banks?: BankOption[] }) {
  const { paymentMethod = '', paymentInstrument, displayName = '', disabled, imgUrl } = row;
  const isAboveLimit = isMaxAddLimitError(step.amount, row.maxAmountLimit);
  const isSelected = step.selectedRow?.key === rowKeyOf(row) && step.selectedRow.section === section;

  const select = () => {
    if (disabled) step.showMessage(`${displayName} is down. Please try other method`);
    else if (!isSelected) step.selectRow(row, section);
  };
  const pick = methodPickOf(row);
  const pay = () => {
    if (pick) step.pay(pick);
    // The player has to type a UPI ID first.
    else step.openView({ method: 'COLLECT' });
  };
  const details = {
    COLLECT: paymentInstrument || languagesJson.getValue('addCash', 'upiCollectInfo'),
    NETBANKING: banks?.find((bank) => bank.paymentMethod === paymentInstrument)?.displayName,
  }[paymentMethod];
  return (
    <MethodRowFrame
      image={imgUrl ? { uri: imgUrl } : getPaymentMethodImage(paymentMethod, paymentInstrument, banks)}
      title={displayName}
      details={details}
      option={row}
      step={step}
      isDimmed={disabled || isAboveLimit}
      end={<RowRadio isSelected={isSelected} />}
      isSelected={isSelected}
      // When down, a saved method shows the reason in its row. Others show a message when tapped.
      disabled={isAboveLimit || (disabled && section === 'SAVED')}
      onPress={select}
    >
      {isSelected && (
        <MainButton
          onWhite
          title={stringFormatting('Pay ₹%s via %s', [step.amount, displayName])}
          note={stringFormatting('You will be redirected to %s', [displayName])}
          isBusy={pick && step.isPayingBy(pick.paymentType, pick.paymentInstrument)}
          onPress={pay}
        />
      )}
    </MethodRowFrame>
  );
}
