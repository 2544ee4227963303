import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { COLORS } from '@/platform/core/theme/COLORS';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showMessageHandler } from '@/platform/core/utils/userMessages';
import { textsOf } from '@/platform/i18n/languagesJson';
import { redeemBonusAction, resetRedeemBonus } from './redeemBonusActions';
import type { RedeemBonusState } from './redeemBonusStore';
// The saga makes the call. It is loaded here, with the screen, because it could not be downloaded later while offline.
import './watchRedeemBonusSagas';

const text = textsOf('redeemBonus');

/** What a code was worth ("IC" is instant cash), or why it was refused. */
const REDEEM_TYPE = { IC_BONUS: 0, IC: 1, BONUS: 2, DUPLICATE_USER: 9 } as const;

type RedeemOutcome =
  | { state: 'redeemed' }
  | { state: 'refused'; reason: string }
  /** The user has to verify their identity first. */
  | { state: 'unverified' }
  /** The user has signed out meanwhile. */
  | { state: 'signedOut' };

function outcomeOf({ isRedeemSuccess, redeemType, redeemMessage }: RedeemBonusState): RedeemOutcome {
  if (isRedeemSuccess === 1) return { state: 'redeemed' };
  if (Number(redeemType) === REDEEM_TYPE.DUPLICATE_USER) return { state: 'unverified' };
  return { state: 'refused', reason: redeemMessage || text('invalideCode') };
}

function moneyName(type: number) {
  if (type === REDEEM_TYPE.IC_BONUS) return text('redeemType0');
  return text(type === REDEEM_TYPE.IC ? 'redeemType1' : 'redeemType2');
}

let lastRequest: Promise<unknown> = Promise.resolve();

/**
 * Redeems a bonus code, and announces a success on whatever screen the player is then. Codes are sent one at a time,
 * because the store has only one result: the player may leave the screen and return with another code.
 */
export function redeemCode(voucher: string): Promise<RedeemOutcome> {
  const session = currentSession();
  const outcome = lastRequest.then(() =>
    session === currentSession() ? send(voucher) : { state: 'signedOut' as const },
  );
  lastRequest = outcome;
  return outcome;
}

/** Starts the saga, and waits for its result in the store. */
const send = (voucher: string): Promise<RedeemOutcome> =>
  new Promise((resolve) => {
    const store = TorvexPlatform.getStoreInstance();
    if (!store) return resolve({ state: 'signedOut' });
    store.dispatch(redeemBonusAction({ voucher }));
    const stopListening = store.subscribe(() => {
      const result = store.getState().redeemBonusStore;
      // -1 means that there is no response yet.
      if (result.isRedeemCalling && result.isRedeemSuccess === -1) return;
      stopListening();
      // Signing out has reset the store.
      if (!result.isRedeemCalling) return resolve({ state: 'signedOut' });
      store.dispatch(resetRedeemBonus());
      // Also after a failure: the code may have been redeemed, and only the response lost.
      void refreshMoney();
      const outcome = outcomeOf(result);
      if (outcome.state === 'redeemed') {
        const title = stringFormatting(text('redeemSuccessMsg'), [
          String(result.redeemAmount),
          moneyName(Number(result.redeemType)),
        ]);
        showMessageHandler({ title, backgroundColor: COLORS.messageSuccess });
      }
      resolve(outcome);
    });
  });
