import { hoursShortForm } from '@/platform/core/utils/dates';
import type { CardButton, CardTexts } from './components/ResponsibleGamingCard';

/** The limits that a player has set; 0 for none. */
export interface OwnLimits {
  /** The limits on deposits, in rupees. */
  daily: number;
  monthly: number;
  /** The limit on play time per day. */
  hours: number;
}

/** What the cards open: two forms, and a web page. */
export type CardTarget = 'addCashLimit' | 'timeLimit' | 'guidelines';

const rupees = (limit: number) => (limit > 0 ? `₹${limit}` : 'No Limit');
const setOrUpdate = (hasLimit: boolean) => (hasLimit ? 'Update' : 'Set');

/** Returns the button of each card on the screen for limits, with the player's own limits. */
export function limitCards(
  { daily, monthly, hours }: OwnLimits,
  open: (target: CardTarget) => void,
): Record<keyof CardTexts, CardButton> {
  const hasAddCashLimit = daily > 0 || monthly > 0;
  const amounts = [
    { title: 'Daily', value: rupees(daily) },
    { title: 'Monthly', value: rupees(monthly) },
  ];
  const duration = { title: 'Duration', value: `${hours} ${hoursShortForm(hours)}`, extraText: '/day' };
  return {
    ADD_CASH: {
      cardImage: 'add_cash_limit',
      buttonText: `₹ ${setOrUpdate(hasAddCashLimit)} Cash Limit`,
      fields: hasAddCashLimit ? amounts : undefined,
      onPress: () => open('addCashLimit'),
    },
    TIME_LIMIT: {
      cardImage: 'time',
      buttonIcon: 'clock',
      buttonText: `${setOrUpdate(hours > 0)} Time Limit`,
      fields: hours > 0 ? [duration] : undefined,
      onPress: () => open('timeLimit'),
    },
    LEARN_MORE: { cardImage: 'balance_gaming', buttonText: 'Learn More', onPress: () => open('guidelines') },
  };
}
