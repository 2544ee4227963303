import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { useFetched } from '@/platform/core/http/useFetched';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Shimmer } from '@/platform/ui/Shimmer';
import { fetchCurrentTax, fetchTaxCalculation, parseBreakdown } from '../deductionCalls';
import { TaxBreakdown } from './TaxBreakdown';

/** Shows how the tax on a withdrawal, or that of the current year, is calculated. */
export function TaxBreakdownModal({ data, onClose }: DialogProps<PlatformDialogs['TDS_TAX_BREAKDOWN']>) {
  const { isCurrentBreakdown = false, withdrawalData, transactionId } = data;
  const load = async () => {
    if (isCurrentBreakdown) return fetchCurrentTax();
    if (transactionId !== undefined) return fetchTaxCalculation(transactionId);
    // The opener has passed invalid data, and no id: `ApiFailed` is shown.
    return undefined;
  };
  // Loads nothing if the opener has passed valid data.
  const { fetched, retry } = useFetched(load, parseBreakdown(withdrawalData));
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
