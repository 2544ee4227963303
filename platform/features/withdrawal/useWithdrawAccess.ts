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
  /** Like `goBack`, but not tracked as a press of the back button. */
  close: () => void;
  /** The limits and accounts have loaded. */
  isLoaded: boolean;
  /** How much the player can withdraw without TDS. */
  taxFree?: number;
}

/**
 * Checks whether the player may use the withdraw screen. Staff accounts, players whose year-end tax is being deducted
 * and players in a restricted state get an explanation and are sent back. Returns true once the location is known to be
 * allowed. Also opens the notices about tax.
 */
export function useWithdrawAccess({ goBack, close, isLoaded, taxFree }: Options): boolean {
  const [isLocationAllowed, setLocationAllowed] = useState(false);
  const isMounted = useIsMounted();
  const isBlockedByTax = useRef(false);
  // A player who was sent back should not see a notice about withdrawing.
  const isNoticeWanted = () => isMounted.current && !isBlockedByTax.current;
  const checkAccess = useEffectEvent(async () => {
    if (blockInternalUser(goBack)) return;
    void showTaxPolicy(isNoticeWanted);
    const result = await passLocationGate('withdraw');
    if (!isMounted.current || isBlockedByTax.current) return;
    if (result === 'passed') setLocationAllowed(true);
    else goBack();
  });
  useEffect(() => {
    void checkAccess();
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
    isBlockedByTax.current = true;
    setLocationAllowed(false);
    // Don't ask for the location if the player cannot withdraw anyway.
    cancelLocationCheck();
    taxBlockShown();
  };
  useTaxBlock('withdrawBlockModal', showTaxBlock, close);
  return isLocationAllowed;
}
