import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { textsOf } from '@/platform/i18n/languagesJson';
import { redeemBonusAction, resetRedeemBonus } from './redeemBonusActions';
import type { RedeemBonusState } from './redeemBonusStore';
// What sends the code comes with the screen: without a connection a press would wait for it.
import './watchRedeemBonusSagas';

const text = textsOf('redeemBonus');

/** What the code's money is called. */
const REDEEM_TYPE = { IC_BONUS: 0, IC: 1, BONUS: 2, DUPLICATE_USER: 9 } as const;

type RedeemOutcome =
  | { state: 'redeemed' }
  | { state: 'refused'; reason: string }
  /** The account has to prove its identity first. */
  | { state: 'unverified' }
  /** The user has signed out meanwhile. */
  | { state: 'gone' };

function redeemOutcome({ isRedeemSuccess, redeemType, redeemMessage }: RedeemBonusState): RedeemOutcome {
  if (isRedeemSuccess === 1) return { state: 'redeemed' };
  if (Number(redeemType) === REDEEM_TYPE.DUPLICATE_USER) return { state: 'unverified' };
  return { state: 'refused', reason: redeemMessage || text('invalideCode') };
}

function walletOf(type: number) {
  if (type === REDEEM_TYPE.IC_BONUS) return text('redeemType0');
  return text(type === REDEEM_TYPE.IC ? 'redeemType1' : 'redeemType2');
}

let last: Promise<unknown> = Promise.resolve();

/**
 * Sends the code as typed. Good news is told at once, wherever the player is by then. One code at a time: the player may
 * have left the screen and come back with another one, and each has to get its own answer.
 */
export function redeemCode(voucher: string): Promise<RedeemOutcome> {
  const session = currentSession();
  const outcome = last.then(() => (session === currentSession() ? send(voucher) : { state: 'gone' as const }));
  last = outcome;
  return outcome;
}

const send = (voucher: string): Promise<RedeemOutcome> =>
  new Promise((resolve) => {
    const store = TorvexPlatform.getStoreInstance();
    if (!store) return resolve({ state: 'gone' });
    store.dispatch(redeemBonusAction({ voucher }));
    const stop = store.subscribe(() => {
      const result = store.getState().redeemBonusStore;
      if (result.isRedeemCalling && result.isRedeemSuccess === -1) return;
      stop();
      if (!result.isRedeemCalling) return resolve({ state: 'gone' });
      store.dispatch(resetRedeemBonus());
      // Also when it has failed: the answer alone may have been lost.
      void refreshMoney();
      const outcome = redeemOutcome(result);
      if (outcome.state === 'redeemed') {
        const title = stringFormatting(text('redeemSuccessMsg'), [
          String(result.redeemAmount),
          walletOf(Number(result.redeemType)),
        ]);
        showMessageHandler({ title, backgroundColor: COLORS.messageSuccess });
      }
      resolve(outcome);
    });
  });
