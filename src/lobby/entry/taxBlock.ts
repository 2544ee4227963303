import { getConfig, openTaxBlock, platformDialogs } from '@/platform';
import { inTime } from '@/src/core/inTime';
import { store } from '@/src/core/store';
import { getTDSBlockStatus } from '@/src/network/lobbyCalls';
import { taxBlockShown } from './events';

const blockModal = () => getConfig('wallet_tds_config')?.gameBlockModal;

/** While the tax of the year is deducted, no money may move. Without an answer it may: the join decides. */
export async function isBlockedForTax(): Promise<boolean> {
  const { deductions } = store.getState().tdsStore.walletTdsData;
  if (!deductions?.isTdsLiable || !blockModal()?.shouldShow) return false;
  const result = await getTDSBlockStatus();
  const isBlocked = !result.isError && result.data?.data?.blocked === true;
  if (isBlocked) await inTime(platformDialogs.preload('TDS_BLOCK_MODAL'));
  return isBlocked;
}

export const showTDSBlockModal = () => openTaxBlock(blockModal() ?? {}, taxBlockShown);
