import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { leaveGate } from '@/platform/features/location/passLocationGate';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { useTaxBlock } from '../tax/useTaxBlock';
import { refreshTotals } from './addCashTotals';
import { taxBlockShown } from './events';

/** While add cash is open: tells the player of tax that is due, and of limits of their own that are reached. */
export function useAddCashBlocks(leave: () => void) {
  const showTaxBlock = () => {
    leaveGate();
    taxBlockShown();
  };
  useTaxBlock('addCashBlockModal', showTaxBlock, leave);

  const walletTdsData = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again with each record of the tax.
  useEffect(() => void refreshTotals().then(handleAddCashLimitReachedPopups), [walletTdsData]);
}
