import type { ResponsibleGamingConfig } from '@/platform';
import { RESPONSIBLE_GAMING_URL } from '../environment';

/** Texts and choices for players who limit their deposits (in rupees) or their playing time (in hours per day). */
export const responsibleGamingConfig: ResponsibleGamingConfig = {
  responsibleGamingCardInfo: {
    ADD_CASH: [{ title: 'Add Cash Limits', description: 'Avoid overspending by setting your daily/monthly limit.' }],
    TIME_LIMIT: [{ title: 'Time Spent Limit', description: 'Take daily breaks to avoid excessive gaming.' }],
    LEARN_MORE: [
      {
        title: 'Guidelines for responsible gaming',
        description:
          'We, at Zave Quorvane, value our players and encourage them to play responsibly. Players can set a limit on their add cash and daily time spent on the platform. In case a player exceeds the set limit, they shall receive a notification stating the same.',
        extraPoints: [
          'Only players who are 18+ years of age are allowed to play on Zave Quorvane',
          'Players can set their add cash limit as per their comfort. This will help them keep a check on their daily/monthly expenditure.',
          'Players can set limit on the time spent playing on the app which will help them play in a time restricted manner.',
        ],
        url: RESPONSIBLE_GAMING_URL,
      },
    ],
  },
  timeLimit: {
    options: [2, 4, 6, 8],
    limitReachedMessage: 'You have reached your daily time limit of %s.',
    successToastMessage: 'Daily game time limit set to %s.',
    clearLimitToastMessage: 'No time limit set.',
  },
  addCashLimit: {
    daily: {
      minLimit: 100,
      maxLimit: 999999,
      placeHolderText: 'Enter Amount (min ₹100)',
      minErrorMessage: 'Daily limit needs to be more than ₹100',
      maxErrorMessage: 'Daily limit needs to be less than ₹9,99,999',
      limitReachedMessage: 'You have reached your daily add cash limit of ₹%s.',
    },
    monthly: {
      minLimit: 250,
      maxLimit: 9999999,
      placeHolderText: 'Enter Amount (min ₹250)',
      minErrorMessage: 'Monthly limit needs to be more than ₹250',
      maxErrorMessage: 'Monthly limit needs to be less than ₹99,99,999',
      limitReachedMessage: 'You have reached your monthly add cash limit of ₹%s.',
    },
    successToastMessage: {
      daily: 'Daily add cash limit set to ₹%s.',
      monthly: 'Monthly add cash limit set to ₹%s.',
      dailyAndMonthly: 'Daily add cash limit set to ₹%s and monthly limit set to ₹%s.',
      noLimit: 'No add cash limit set.',
    },
  },
};
