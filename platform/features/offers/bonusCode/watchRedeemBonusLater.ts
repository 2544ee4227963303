import { watchLater } from '@/platform/core/store/watchLater';
import { redeemBonusAction } from './redeemBonusActions';

/** Few players have a code. */
export const watchRedeemBonusLater = () =>
  watchLater(
    ({ type }) => type === redeemBonusAction.type,
    async () => (await import('./watchRedeemBonusSagas')).watchRedeemBonusSagas,
  );
