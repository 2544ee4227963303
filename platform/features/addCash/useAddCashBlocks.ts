import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { cancelLocationCheck } from '@/platform/features/location/passLocationGate';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { useTaxBlock } from '../tax/useTaxBlock';
import { refreshTotals } from './addCashTotals';
import { trackTaxBlockShown } from './events';

/** While add cash is open, informs the player about tax that is due and about their own limits that are reached. */
export function useAddCashBlocks(leave: () => void) {
  const showTaxBlock = () => {
    cancelLocationCheck();
    trackTaxBlockShown();
  };
  useTaxBlock('addCashBlockModal', showTaxBlock, leave);

  const walletTdsData = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again whenever the tax data changes.
  useEffect(() => void refreshTotals().then(handleAddCashLimitReachedPopups), [walletTdsData]);
}
