import { useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { useFetched } from '@/platform/core/http/useFetched';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getAddCashPromos, validatePromoCode } from '../calls';
import { formatPromos } from './formatPromos';
import { type PromoOutcome, promoOutcome, verdictOnPromo } from './promoOutcome';

/** Whether the player has typed the code or picked it from the list. */
type PromoSource = 'USER_INPUT' | 'FROM_SERVER';

async function fetchPromos() {
  const reply = await getAddCashPromos();
  return reply.success && Array.isArray(reply.body) ? formatPromos(reply.body) : undefined;
}

/** Outside the hook, as the sheet may be closed and reopened before the response arrives. */
let latestCheck: object | undefined;

export interface PromoCallbacks {
  /** Called with the applied code, or with an error that the sheet does not show itself. */
  onApplyCouponCode: (outcome: PromoOutcome) => void;
  /** Called when the player applies a code, which also closes the keyboard. */
  onHideKeyboard?: () => void;
}

/** For `PromoSheet`: loads the list of promo codes, and asks the server whether a code can be applied. */
export function usePromoCodes({ onApplyCouponCode, onHideKeyboard }: PromoCallbacks) {
  const { fetched: promos, retry } = useFetched(fetchPromos);
  const [codeInCheck, setCodeInCheck] = useState<{ code: string; source: PromoSource }>();
  /** Shown under the field. */
  const [promoError, setPromoError] = useState('');

  async function apply(code: string, source: PromoSource) {
    if (promos.state === 'loading' || codeInCheck) return;
    dismissKeyboard();
    onHideKeyboard?.();
    // The code becomes a part of a URL's path, in which these would have another meaning.
    if (['', '.', '..'].includes(code)) return setPromoError(languagesJson.getValue('addCash', 'promoInvalid'));
    const check = { code, source };
    latestCheck = check;
    setCodeInCheck(check);
    const reply = await validatePromoCode(code);
    // Apply the code even if the player has gone back, unless another one was requested meanwhile.
    if (latestCheck !== check) return;
    setCodeInCheck(undefined);
    const outcome = promoOutcome(code, reply);
    // The caller shows all other errors.
    const isRefused = verdictOnPromo(reply).verdict === 'refused';
    if (source === 'USER_INPUT' && isRefused && 'errorMsg' in outcome) return setPromoError(outcome.errorMsg);
    onApplyCouponCode(outcome);
  }
  /** Called when the player edits the code in the field. A check of the previous one no longer counts. */
  const onEdit = () => {
    setPromoError('');
    if (codeInCheck?.source !== 'USER_INPUT') return;
    latestCheck = undefined;
    setCodeInCheck(undefined);
  };
  return { promos, retry, apply, codeInCheck, promoError, onEdit };
}
