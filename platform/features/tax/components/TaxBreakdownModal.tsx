import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { useFetched } from '@/platform/core/http/useFetched';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Shimmer } from '@/platform/ui/Shimmer';
import { breakdownIn, fetchCurrentTax, fetchTaxCalculation } from '../deductionCalls';
import { TaxBreakdown } from './TaxBreakdown';

/** How the tax of one withdrawal comes about, or that of the running year. */
export function TaxBreakdownModal({ data, onClose }: DialogProps<PlatformDialogs['TDS_TAX_BREAKDOWN']>) {
  const { isCurrentBreakdown = false, withdrawalData, transactionId } = data;
  const { fetched, retry } = useFetched(async () => {
    if (isCurrentBreakdown) return fetchCurrentTax();
    return transactionId === undefined ? undefined : fetchTaxCalculation(transactionId);
  }, breakdownIn(withdrawalData));
  return (
    <Sheet
      title={languagesJson.getValue('tds', 'taxBreakdown')}
      main={{ title: languagesJson.getValue('userBlocking', 'okButton'), onPress: onClose }}
      onClose={onClose}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
      {fetched.state === 'shown' && <TaxBreakdown record={fetched.value} isCurrentBreakdown={isCurrentBreakdown} />}
    </Sheet>
  );
}
