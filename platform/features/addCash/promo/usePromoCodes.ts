import { useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { useFetched } from '@/platform/core/http/useFetched';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getAddCashPromos, validatePromoCode } from '../calls';
import { formatPromos } from './formatPromos';
import { type PromoOutcome, promoOutcome, verdictOnPromo } from './promoOutcome';

/** Typed by the player, or pressed in the list. */
type PromoSource = 'USER_INPUT' | 'FROM_SERVER';

async function fetchPromos() {
  const reply = await getAddCashPromos();
  return reply.success && Array.isArray(reply.body) ? formatPromos(reply.body) : undefined;
}

/** The page may have been left and opened again before its answer comes. */
let newestCheck: object | undefined;

export interface PromoCallbacks {
  onApplyCouponCode: (outcome: PromoOutcome) => void;
  /** A code is being checked. */
  onHideKeyboard?: () => void;
}

/** The server's promo codes, and the one that is being checked. */
export function usePromoCodes({ onApplyCouponCode, onHideKeyboard }: PromoCallbacks) {
  const { fetched: promos, retry } = useFetched(fetchPromos);
  const [checked, setChecked] = useState<{ code: string; source: PromoSource }>();
  /** Under the field. */
  const [promoError, setPromoError] = useState('');

  async function apply(code: string, source: PromoSource) {
    if (promos.state === 'loading' || checked) return;
    dismissKeyboard();
    onHideKeyboard?.();
    // The code goes into the address, where dots alone would lead elsewhere.
    if (['', '.', '..'].includes(code)) return setPromoError(languagesJson.getValue('addCash', 'promoInvalid'));
    const check = { code, source };
    newestCheck = check;
    setChecked(check);
    const reply = await validatePromoCode(code);
    // Who has gone back still gets the code, unless another one was asked for in the meantime.
    if (newestCheck !== check) return;
    setChecked(undefined);
    const outcome = promoOutcome(code, reply);
    // What is wrong with a typed code is said where it was typed.
    const isRefused = verdictOnPromo(reply).verdict === 'refused';
    if (source === 'USER_INPUT' && isRefused && 'errorMsg' in outcome) return setPromoError(outcome.errorMsg);
    onApplyCouponCode(outcome);
  }
  return { promos, retry, apply, checked, promoError, clearError: () => setPromoError('') };
}
