import { lazyWatcher } from '@/platform/core/store/lazyWatcher';
import { redeemBonusAction } from './redeemBonusActions';

/** Loads the saga that redeems bonus codes on demand, because few players have a code. */
export const lazyRedeemBonusWatcher = () =>
  lazyWatcher(
    ({ type }) => type === redeemBonusAction.type,
    async () => (await import('./watchRedeemBonusSagas')).watchRedeemBonusSagas,
  );
