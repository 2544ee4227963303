import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { fetchTDSBlockStatus } from './calls';
import { openTaxBlock } from './openTaxBlock';

/**
 * Blocks the deposit or withdrawal screen while the player's tax for the year is being deducted, with a dialog that
 * explains why. `onShown` is called when it opens, and `leave` when it is closed or replaced by its video.
 */
export function useTaxBlock(
  dialogName: 'addCashBlockModal' | 'withdrawBlockModal',
  onShown: () => void,
  leave: () => void,
) {
  const isMounted = useIsMounted();
  const wasShown = useRef(false);
  const tax = useSelector(({ tdsStore }: PlatformState) => tdsStore.walletTdsData);
  const checkTDSBlock = useEffectEvent(async () => {
    const block = getConfig('wallet_tds_config')?.[dialogName];
    // If a link opened the screen, the tax data has not been loaded. Then only the server's response counts.
    const mayOwe = !tax.loaded || tax.deductions?.isTdsLiable;
    if (!block?.shouldShow || !mayOwe) return;
    const reply = await fetchTDSBlockStatus();
    if (!reply.success || !reply.body.data?.blocked || !isMounted.current || wasShown.current) return;
    wasShown.current = true;
    openTaxBlock(block, onShown, leave);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: checks again whenever the tax data changes.
  useEffect(() => void checkTDSBlock(), [tax]);
}
