import { getConfig, openTaxBlock, platformDialogs } from '@/platform';
import { store } from '@/src/core/store';
import { withTimeout } from '@/src/core/withTimeout';
import { getTDSBlockStatus } from '@/src/network/lobbyCalls';
import { taxBlockShown } from './events';

const blockModal = () => getConfig('wallet_tds_config')?.gameBlockModal;

/** No money may move while the year's tax is being deducted. If the request fails, the server decides at the join. */
export async function isBlockedForTax(): Promise<boolean> {
  const { deductions } = store.getState().tdsStore.walletTdsData;
  if (!deductions?.isTdsLiable || !blockModal()?.shouldShow) return false;
  const result = await getTDSBlockStatus();
  const isBlocked = !result.isError && result.data?.data?.blocked === true;
  if (isBlocked) await withTimeout(platformDialogs.preload('TDS_BLOCK_MODAL'));
  return isBlocked;
}

export const showTDSBlockModal = () => openTaxBlock(blockModal() ?? {}, taxBlockShown);
