/** Whether a player can ask support to call back. The app uses the same numbers. */
export const CALL_SUPPORT = { notEligible: 0, open: 1, requested: 2, closedNow: 3, limitReached: 4 } as const;
export type CallSupportState = (typeof CALL_SUPPORT)[keyof typeof CALL_SUPPORT];
