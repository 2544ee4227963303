import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { leaveGate, passLocationGate } from '@/platform/features/location/passLocationGate';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { useTaxBlock } from '../tax/useTaxBlock';
import { taxBlockShown, withdrawalLeft } from './events';
import { stopInternalUser, tellTaxPolicy, tellTaxUpdate } from './startNotices';
import { setWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** A request that still runs outlives the screen, as does not knowing what has become of one. */
function forgetWithdrawal() {
  if (['choosing', 'created'].includes(withdrawalInProgress().state)) setWithdrawal({ state: 'none' });
}

interface Options {
  goBack: () => void;
  /** Limits and accounts are known. */
  isLoaded: boolean;
  /** How much can be withdrawn without TDS. */
  taxFree?: number;
}

/** Who may not withdraw, or not from here, is told and led back. Answers whether the place is known to be allowed. */
export function useOpening({ goBack, isLoaded, taxFree }: Options): boolean {
  const [isPlaceAllowed, setPlaceAllowed] = useState(false);
  const isOpen = useIsOpen();
  const isTaxDue = useRef(false);
  // Whoever cannot withdraw is led back, and reads there nothing about withdrawing.
  const mayHear = () => isOpen.current && !isTaxDue.current;
  const open = useEffectEvent(async () => {
    if (stopInternalUser(goBack)) return;
    void tellTaxPolicy(mayHear);
    const answer = await passLocationGate('withdraw');
    if (!isOpen.current || isTaxDue.current) return;
    if (answer === 'passed') setPlaceAllowed(true);
    else goBack();
  });
  useEffect(() => {
    void open();
    return () => {
      forgetWithdrawal();
      withdrawalLeft();
    };
  }, []);

  const tellUpdate = useEffectEvent(() => void tellTaxUpdate(mayHear, taxFree));
  useEffect(() => {
    if (isLoaded) tellUpdate();
  }, [isLoaded]);

  const showTaxBlock = () => {
    isTaxDue.current = true;
    setPlaceAllowed(false);
    // Whoever cannot withdraw anyway is not asked for the location.
    leaveGate();
    taxBlockShown();
  };
  useTaxBlock('withdrawBlockModal', showTaxBlock, goBack);
  return isPlaceAllowed;
}
