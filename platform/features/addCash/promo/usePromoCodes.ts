import { useEffect, useEffectEvent, useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getAddCashPromos, validatePromoCode } from '../calls';
import { formatPromos, type PromoEntry } from './formatPromos';
import { type PromoOutcome, promoOutcome } from './promoOutcome';

/** Typed by the player, or pressed in the list. */
export type PromoSource = 'USER_INPUT' | 'FROM_SERVER';

type PromoList = { state: 'loading' } | { state: 'failed' } | { state: 'loaded'; promos: PromoEntry[] };

/** The server's promo codes, and the one that is being checked. */
export function usePromoCodes(onApplyCouponCode: (outcome: PromoOutcome) => void) {
  const [list, setList] = useState<PromoList>({ state: 'loading' });
  const [checked, setChecked] = useState<{ code: string; source: PromoSource }>();
  /** Under the field. */
  const [promoError, setPromoError] = useState('');

  async function load() {
    setList({ state: 'loading' });
    const reply = await getAddCashPromos();
    const isList = reply.success && Array.isArray(reply.body);
    setList(isList ? { state: 'loaded', promos: formatPromos(reply.body) } : { state: 'failed' });
  }
  const open = useEffectEvent(load);
  useEffect(() => void open(), []);

  async function apply(code: string, source: PromoSource) {
    if (list.state === 'loading' || checked) return;
    dismissKeyboard();
    // The code goes into the address, where dots alone would lead elsewhere.
    if (['', '.', '..'].includes(code)) return setPromoError(languagesJson.getValue('addCash', 'promoInvalid'));
    setChecked({ code, source });
    const reply = await validatePromoCode(code);
    setChecked(undefined);
    const outcome = promoOutcome(code, reply);
    // What is wrong with a typed code is said where it was typed.
    if (source === 'USER_INPUT' && reply.success && 'errorMsg' in outcome) return setPromoError(outcome.errorMsg);
    onApplyCouponCode(outcome);
  }
  return { list, load, apply, checked, promoError, clearError: () => setPromoError('') };
}
