import { getConfig, openTaxBlock, platformDialogs } from '@/platform';
import { store } from '@/src/core/store';
import { withTimeout } from '@/src/core/withTimeout';
import { getTDSBlockStatus } from '@/src/network/lobbyCalls';
import { taxBlockShown } from './events';

/** Returns the configured texts of the dialog. */
const blockModal = () => getConfig('wallet_tds_config')?.gameBlockModal;

/**
 * Whether the player cannot play for money at the moment, because the tax on the year's winnings is being deducted. If the
 * request fails, the player may continue, and the server decides when they join.
 */
export async function isBlockedForTax(): Promise<boolean> {
  const { deductions } = store.getState().tdsStore.walletTdsData;
  if (!deductions?.isTdsLiable || !blockModal()?.shouldShow) return false;
  const result = await getTDSBlockStatus();
  const isBlocked = !result.isError && result.data?.data?.blocked === true;
  if (isBlocked) await withTimeout(platformDialogs.preload('TDS_BLOCK_MODAL'));
  return isBlocked;
}

/** Opens the dialog that explains this. ("TDS" is the tax on winnings.) */
export const showTDSBlockModal = () => openTaxBlock(blockModal() ?? {}, taxBlockShown);
