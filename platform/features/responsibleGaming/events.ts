import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { RESPONSIBLE_GAMING } from '@/platform/core/constants';

/** Names and values of properties differ between events, and some are misspelt. Analytics relies on them. */

const ResponsibleGamingEvents = eventNames('analytics', {
  MPF_RESPONSIBLE_GAMING_CLICK: 'MPF_RESPONSIBLE_GAMING_CLICK',
  MPF_RESPONSIBLE_GAMING_LEARNMORE: 'MPF_RESPONSIBLE_GAMING_LEARNMORE',
  MPF_RESPONSIBLE_GAMING_BREACH: 'MPF_RESPONSIBLE_GAMING_BREACH',
  MPF_RESPONSIBLE_GAMING_SETLIMIT: 'MPF_RESPONSIBLE_GAMING_SETLIMIT',
});

const { BREACH_TYPE, LIMIT_TYPE } = RESPONSIBLE_GAMING;

export const guidelinesOpened = (userId: string) =>
  trackAnalyticsEvent('GAMEPLAY', ResponsibleGamingEvents.MPF_RESPONSIBLE_GAMING_LEARNMORE, { userId });

export const addCashLimitBreached = (isDaily: boolean, userId: string) =>
  trackAnalyticsEvent('RESPONSIBLE_GAMING', ResponsibleGamingEvents.MPF_RESPONSIBLE_GAMING_BREACH, {
    breachType: isDaily ? BREACH_TYPE.DAILY_ADD_CASH : BREACH_TYPE.MONTHLY_ADD_CASH,
    userId,
  });

export const timeLimitBreachSeen = (userId?: string) =>
  trackAnalyticsEvent('GAMEPLAY', ResponsibleGamingEvents.MPF_RESPONSIBLE_GAMING_BREACH, {
    userId,
    BreachType: BREACH_TYPE.DAILY_TIME,
  });

const orNone = (limit = 0) => limit || 'none';

/** `hours` and `previous` are per day. `previous` is missing until the player has set a limit for the first time. */
export const timeLimitSet = (userId: string, hours: number, previous?: number) =>
  trackAnalyticsEvent('GAMEPLAY', ResponsibleGamingEvents.MPF_RESPONSIBLE_GAMING_SETLIMIT, {
    userId,
    limitType: LIMIT_TYPE.TIME_LIMIT,
    firstTimeClicked: previous === undefined,
    currentTimeLimitAmountDaily: orNone(hours),
    ...(previous && { previousTimeLimitAmoutDaily: previous }),
  });

/** In rupees, 0 for no limit. */
interface AddCashChoice {
  daily?: number;
  monthly?: number;
}

/** The fields of `previous` are missing until the player has set limits for the first time. */
export function addCashLimitsSet(userId: string, chosen: AddCashChoice, previous: AddCashChoice) {
  const isFirst = previous.daily === undefined && previous.monthly === undefined;
  const amounts = isFirst
    ? { currentAmountDaily: orNone(chosen.daily), currentAmountMonthly: orNone(chosen.monthly) }
    : {
        limitAmountDaily: orNone(chosen.daily),
        limitAmountMonthly: orNone(chosen.monthly),
        previousLimitAmountDaily: orNone(previous.daily),
        previousLimitAmountMonthly: orNone(previous.monthly),
      };
  trackAnalyticsEvent('GAMEPLAY', ResponsibleGamingEvents.MPF_RESPONSIBLE_GAMING_SETLIMIT, {
    userId,
    limitType: 'Add Cash',
    firstTimeClicked: isFirst,
    ...amounts,
  });
}
