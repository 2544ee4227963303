import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { handleAddCashLimitReachedPopups } from '@/platform/features/responsibleGaming/addCashLimits';
import { useTaxBlock } from '../tax/useTaxBlock';
import { refreshTotals } from './addCashTotals';
import { trackTaxBlockShown } from './events';
import { endAttempt } from './payment/attempt';

/** Blocks add cash while tax is being deducted, and tells players if their deposits exceed their own limit. */
export function useAddCashBlocks(leave: () => void) {
  const showTaxBlock = () => {
    // The location check or the payment page could open over the dialog.
    endAttempt();
    trackTaxBlockShown();
  };
  useTaxBlock('addCashBlockModal', showTaxBlock, leave);

  const walletTdsData = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again whenever the tax data changes.
  useEffect(() => void refreshTotals().then(handleAddCashLimitReachedPopups), [walletTdsData]);
}
