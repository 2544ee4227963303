import { getConfig, openTaxBlock, platformDialogs } from '@/platform';
import { store } from '@/src/core/store';
import { withTimeout } from '@/src/core/withTimeout';
import { getTDSBlockStatus } from '@/src/network/lobbyCalls';
import { taxBlockShown } from './events';

const dialogConfig = () => getConfig('wallet_tds_config')?.gameBlockModal;

/** Whether the player can't pay, as the year's tax is deducted. If the request fails, the server decides later. */
export async function isBlockedForTax(): Promise<boolean> {
  const { deductions } = store.getState().tdsStore.walletTdsData;
  if (!deductions?.isTdsLiable || !dialogConfig()?.shouldShow) return false;
  const result = await getTDSBlockStatus();
  const isBlocked = !result.isError && result.data?.data?.blocked === true;
  if (isBlocked) await withTimeout(platformDialogs.preload('TDS_BLOCK_MODAL'));
  return isBlocked;
}

export const showTDSBlockModal = () => openTaxBlock(dialogConfig() ?? {}, taxBlockShown);
