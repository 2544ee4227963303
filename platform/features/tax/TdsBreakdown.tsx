/*
 * Loads the tax liability from the server and lists its amounts as rows. The response supplies the
 * figures and picks one of three configured sections, and that section decides which rows appear
 * and in what order. A placeholder stands in for the rows while loading, and a failed load offers
 * a retry.
 */
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { useFetched } from '@/platform/core/http/useFetched';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { FactRow } from '@/platform/ui/FactRow';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { amountText } from './amountText';
import { fetchTDSLiabilityInfo } from './calls';
import type { WalletTdsData } from './tdsActions';

async function fetchTax() {
  // Turns a null `data` into undefined, the value that `useFetched` reports as a failure.
  return acceptedBody(await fetchTDSLiabilityInfo())?.data ?? undefined;
}

/** How the tax on the balance at the end of the year comes about. */
export function TdsBreakdown({ navigation }: ScreenProps<'TdsBreakdown'>) {
  const { fetched, retry } = useFetched(fetchTax);
  return (
    <Screen title={languagesJson.getValue('tds', 'taxBreakdown')} onBack={navigation.goBack}>
      {fetched.state === 'loading' && <Shimmer width="100%" height={normalize(320)} />}
      {fetched.state === 'failed' && <ApiFailed onRetry={retry} />}
      {fetched.state === 'shown' && <Rows {...fetched.value} />}
    </Screen>
  );
}

function Rows({ refund, deductions }: WalletTdsData) {
  // A refund takes precedence: with both present, the stage is 'refund' even if `isDeducted` is
  // true. With neither, it is 'pre'.
  const stage = refund ? 'refund' : deductions?.isDeducted ? 'post' : 'pre';
  const section = getConfig('wallet_tds_config')?.tdsBreakdown?.[stage];
  // Follows the same precedence as `stage`, so that the names in `order` fit the figures. With the
  // empty object, each row shows "₹0".
  const figures = refund ?? deductions ?? {};
  return (
    <>
      <TXText type={fontType.BC_14} color={THEME.supportingText}>
        {section?.desc}
      </TXText>
      {section?.order?.map((name) => (
        <FactRow
          key={name}
          title={section[name]?.title ?? ''}
          text={section[name]?.subtitle}
          value={amountText(figures[name])}
        />
      ))}
    </>
  );
}
