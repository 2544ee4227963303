import { useFetched } from '@/platform/core/http/useFetched';
import { platformState } from '@/platform/core/store/platformState';
import { fetchTaxBreakdownInfo } from './calls';
import { confirmationShown } from './events';
import type { ChosenWithdrawal } from './withdrawalInProgress';

/** Loads the TDS on the chosen withdrawal, for the confirmations. Without a withdrawal, loads nothing. */
export const useTaxBreakdown = (chosen?: ChosenWithdrawal) =>
  useFetched(async () => {
    if (!chosen) return undefined;
    const info = await fetchTaxBreakdownInfo(platformState().authStore.userId, chosen.amount);
    if (info) confirmationShown(chosen.amount, info.tds_final, chosen.destination.method);
    return info;
  });
