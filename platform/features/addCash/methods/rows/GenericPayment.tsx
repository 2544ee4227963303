import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { getPaymentMethodImage, isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowRadio } from '../components/MethodRowFrame';
import { instrumentOf, pickOf } from '../methodRows';
import type { MethodStep } from '../methodStep';

export interface MethodRowProps {
  row: MethodRow;
  /** The section's key, or "All" in the list of all UPI apps. */
  section: string;
  step: MethodStep;
}

/** A method that the player selects first; its pay button then appears below it. */
export function GenericPayment({ row, section, step, banks }: MethodRowProps & { banks?: BankOption[] }) {
  const { paymentMethod = '', paymentInstrument, displayName = '', disabled, imgUrl } = row;
  const method = instrumentOf(row);
  const isOver = isMaxAddLimitError(step.amount, row.maxAmountLimit);
  const isChosen = step.chosen?.method === method && step.chosen.section === section;

  const press = () => {
    if (disabled) step.say(`${displayName} is down. Please try other method`);
    else if (!isChosen) step.choose(row, section);
  };
  const pay = () => {
    const pick = pickOf(row);
    if (pick) step.pay(pick);
    else step.open({ method: 'COLLECT' });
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
      isDimmed={disabled || isOver}
      end={<RowRadio isChosen={isChosen} />}
      isChosen={isChosen}
      // A saved method that is down shows the reason in its row.
      disabled={isOver || (disabled && section === 'SAVED')}
      onPress={press}
    >
      {isChosen && (
        <MainButton
          onWhite
          title={stringFormatting('Pay ₹%s via %s', [step.amount, displayName])}
          note={stringFormatting('You will be redirected to %s', [displayName])}
          isBusy={step.isPaymentStarted}
          onPress={pay}
        />
      )}
    </MethodRowFrame>
  );
}
