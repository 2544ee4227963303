import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { useFetched } from '@/platform/core/http/useFetched';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { fitted } from '@/platform/core/utils/fitted';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { FactRow } from '@/platform/ui/FactRow';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { Shimmer } from '@/platform/ui/Shimmer';
import { amountText } from './amountText';
import { fetchTaxCalculation } from './calls';

const FIGURES = {
  wrt: 0,
  art: 0,
  st_year_blnc: 0,
  nw: 0,
  fin_year: { from: 0, to: 0 },
  tds_nw: 0,
  tds_deducted: 0,
  tds_final: 0,
};

/** How the tax of one withdrawal comes about. */
export function TaxBreakdownSheet({ data, onClose }: DialogProps<PlatformDialogs['TDS_TAX_BREAKDOWN']>) {
  const { withdrawalData, transactionId = '' } = data;
  const { fetched, retry } = useFetched(
    async () => acceptedBody(await fetchTaxCalculation(transactionId))?.data ?? undefined,
    withdrawalData,
  );
  return (
    <Sheet
      title={languagesJson.getValue('tds', 'taxBreakdown')}
      main={{ title: languagesJson.getValue('userBlocking', 'okButton'), onPress: onClose }}
      onClose={onClose}
    >
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
      {fetched.state === 'shown' && <Calculation record={fetched.value} />}
    </Sheet>
  );
}

function Calculation({ record }: { record: object }) {
  const labels = getConfig('tds_config')?.taxBreakdown;
  const { wrt, art, st_year_blnc, nw, fin_year, tds_nw, tds_deducted, tds_final } = fitted(FIGURES, record) ?? {};
  const { from = 0, to = 0 } = fin_year ?? {};
  const takenOff = (amount?: number) => amountText(amount && -amount);
  const rows = [
    { name: 'withdrawRunningTotal', value: amountText(wrt) },
    { name: 'addCashRunningTotal', said: [amountText(st_year_blnc).replace('₹', '')], value: takenOff(art) },
    { name: 'netWinnings', said: [from, to], value: amountText(nw) },
    { name: 'tdsNetWinnings', value: amountText(tds_nw) },
    { name: 'tdsDeducted', said: [`${from}-${to}`], value: takenOff(tds_deducted) },
    { name: 'tdsApplicable', value: amountText(tds_final) },
  ] as const;
  return rows.map(({ name, value, ...row }) => (
    <FactRow
      key={name}
      title={labels?.[name]?.title ?? ''}
      text={stringFormatting(labels?.[name]?.description, 'said' in row ? [...row.said] : [])}
      value={value}
    />
  ));
}
