import { useState } from 'react';
import { ActivityIndicator } from 'react-native';
import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import { THEME } from '@/platform/core/theme/THEME';
import { endAttempt } from '../../payment/attempt';
import { isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowArrow } from '../components/MethodRowFrame';
import { AllBanksModal } from '../sheets/AllBanksModal';
import type { MethodRowProps } from './GenericPayment';

/** Opens the list of banks, even above the limit shown in the row: the payment service decides. */
export function NetbankingPayment({ row, step, banks }: MethodRowProps & { banks: BankOption[] }) {
  const [isOpen, setOpen] = useState(false);
  const payWithBank = ({ paymentMethod }: BankOption) => {
    setOpen(false);
    step.pay({ key: 'netbanking', paymentType: 'NETBANKING', paymentInstrument: paymentMethod });
  };
  return (
    <>
      <MethodRowFrame
        image="netbanking"
        title={row.displayName}
        option={row}
        step={step}
        isDimmed={isMaxAddLimitError(step.amount, row.maxAmountLimit)}
        end={step.isPayingBy('NETBANKING') ? <ActivityIndicator color={THEME.onWhite.success} /> : <RowArrow />}
        onPress={() => setOpen(endAttempt())}
      />
      <AllBanksModal
        modalVisible={isOpen}
        allBanks={banks}
        onSelectBank={payWithBank}
        closeModal={() => setOpen(false)}
      />
    </>
  );
}
