import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { cancelLocationCheck, passLocationGate } from '@/platform/features/location/passLocationGate';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useTaxBlock } from '../tax/useTaxBlock';
import { taxBlockShown, withdrawalLeft } from './events';
import { blockInternalUser, showTaxPolicy, showTaxUpdate } from './startNotices';
import { setWithdrawal, withdrawalInProgress } from './withdrawalInProgress';

/** Clears the withdrawal, unless its request is still running or the outcome is unclear. */
function clearWithdrawal() {
  if (['choosing', 'created'].includes(withdrawalInProgress().state)) setWithdrawal({ state: 'none' });
}

interface Options {
  goBack: () => void;
  /** The limits and accounts have loaded. */
  isLoaded: boolean;
  /** How much can be withdrawn without TDS. */
  taxFree?: number;
}

/**
 * Tells players if they may not withdraw, or not from their location, and sends them back. Returns whether the location
 * is known to be allowed.
 */
export function useWithdrawAccess({ goBack, isLoaded, taxFree }: Options): boolean {
  const [isPlaceAllowed, setPlaceAllowed] = useState(false);
  const isMounted = useIsMounted();
  const isTaxDue = useRef(false);
  // A player who was sent back should not see a notice about withdrawing.
  const isNoticeWanted = () => isMounted.current && !isTaxDue.current;
  const open = useEffectEvent(async () => {
    if (blockInternalUser(goBack)) return;
    void showTaxPolicy(isNoticeWanted);
    const result = await passLocationGate('withdraw');
    if (!isMounted.current || isTaxDue.current) return;
    if (result === 'passed') setPlaceAllowed(true);
    else goBack();
  });
  useEffect(() => {
    void open();
    return () => {
      clearWithdrawal();
      withdrawalLeft();
    };
  }, []);

  const showUpdate = useEffectEvent(() => void showTaxUpdate(isNoticeWanted, taxFree));
  useEffect(() => {
    if (isLoaded) showUpdate();
  }, [isLoaded]);

  const showTaxBlock = () => {
    isTaxDue.current = true;
    setPlaceAllowed(false);
    // Don't ask for the location if the player cannot withdraw anyway.
    cancelLocationCheck();
    taxBlockShown();
  };
  useTaxBlock('withdrawBlockModal', showTaxBlock, goBack);
  return isPlaceAllowed;
}
