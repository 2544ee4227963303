import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { textsOf } from '@/platform/i18n/languagesJson';
import { redeemBonusAction, resetRedeemBonus } from './redeemBonusActions';
import type { RedeemBonusState } from './redeemBonusStore';
// Loads the saga together with the screen. Otherwise a press without a connection would have to wait for it.
import './watchRedeemBonusSagas';

const text = textsOf('redeemBonus');

/** The kind of money that the code was worth, or why it was refused. */
const REDEEM_TYPE = { IC_BONUS: 0, IC: 1, BONUS: 2, DUPLICATE_USER: 9 } as const;

type RedeemOutcome =
  | { state: 'redeemed' }
  | { state: 'refused'; reason: string }
  /** The user has to verify their identity first. */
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

let lastRequest: Promise<unknown> = Promise.resolve();

/**
 * Redeems the code as typed, and announces a success on any screen. Codes are sent one at a time: the player may have
 * left and returned with another code, and each needs its own result.
 */
export function redeemCode(voucher: string): Promise<RedeemOutcome> {
  const session = currentSession();
  const outcome = lastRequest.then(() => (session === currentSession() ? send(voucher) : { state: 'gone' as const }));
  lastRequest = outcome;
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
      // Also after a failure, because only the response may have been lost.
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
