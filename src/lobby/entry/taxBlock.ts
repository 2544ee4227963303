import { getConfig, openTaxBlock, platformDialogs } from '@/platform';
import { store } from '@/src/core/store';
import { withTimeout } from '@/src/core/withTimeout';
import { getTDSBlockStatus } from '@/src/network/lobbyCalls';
import { taxBlockShown } from './events';

/** Returns the configuration of the dialog that explains the block. */
const dialogConfig = () => getConfig('wallet_tds_config')?.gameBlockModal;

/**
 * Whether the player cannot play for money at the moment, because the tax on the year's winnings is being deducted. If the
 * request fails, the player may continue, and the server decides when they join.
 */
export async function isBlockedForTax(): Promise<boolean> {
  const { deductions } = store.getState().tdsStore.walletTdsData;
  if (!deductions?.isTdsLiable || !dialogConfig()?.shouldShow) return false;
  const result = await getTDSBlockStatus();
  const isBlocked = !result.isError && result.data?.data?.blocked === true;
  if (isBlocked) await withTimeout(platformDialogs.preload('TDS_BLOCK_MODAL'));
  return isBlocked;
}

/** Opens the dialog that explains why the player cannot play for money at the moment. */
export const showTDSBlockModal = () => openTaxBlock(dialogConfig() ?? {}, taxBlockShown);
