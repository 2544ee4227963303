import { useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { useFetched } from '@/platform/core/http/useFetched';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getAddCashPromos, validatePromoCode } from '../calls';
import { formatPromos } from './formatPromos';
import { type PromoOutcome, promoOutcome, verdictOnPromo } from './promoOutcome';

/** Typed by the player, or picked from the list. */
type PromoSource = 'USER_INPUT' | 'FROM_SERVER';

async function fetchPromos() {
  const reply = await getAddCashPromos();
  return reply.success && Array.isArray(reply.body) ? formatPromos(reply.body) : undefined;
}

/** Outside the hook, as the sheet may be closed and reopened before the response arrives. */
let latestCheck: object | undefined;

export interface PromoCallbacks {
  onApplyCouponCode: (outcome: PromoOutcome) => void;
  /** Called when the check of a code starts. */
  onHideKeyboard?: () => void;
}

/** Loads the server's promo codes, and checks the one that the player applies. */
export function usePromoCodes({ onApplyCouponCode, onHideKeyboard }: PromoCallbacks) {
  const { fetched: promos, retry } = useFetched(fetchPromos);
  const [checked, setChecked] = useState<{ code: string; source: PromoSource }>();
  /** Shown under the field. */
  const [promoError, setPromoError] = useState('');

  async function apply(code: string, source: PromoSource) {
    if (promos.state === 'loading' || checked) return;
    dismissKeyboard();
    onHideKeyboard?.();
    // The code becomes a part of the URL's path, which dots alone would change.
    if (['', '.', '..'].includes(code)) return setPromoError(languagesJson.getValue('addCash', 'promoInvalid'));
    const check = { code, source };
    latestCheck = check;
    setChecked(check);
    const reply = await validatePromoCode(code);
    // Apply the code even if the player has gone back, unless another one was requested meanwhile.
    if (latestCheck !== check) return;
    setChecked(undefined);
    const outcome = promoOutcome(code, reply);
    // Errors of a typed code are shown under its field.
    const isRefused = verdictOnPromo(reply).verdict === 'refused';
    if (source === 'USER_INPUT' && isRefused && 'errorMsg' in outcome) return setPromoError(outcome.errorMsg);
    onApplyCouponCode(outcome);
  }
  return { promos, retry, apply, checked, promoError, clearError: () => setPromoError('') };
}
