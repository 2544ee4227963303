/** Selects `sharePercent` of all players by the last two digits of their ID. The server pays by the same rule. */
export const isEligibleForBonus = (userId: string, sharePercent = 0): boolean => Number(userId) % 100 < sharePercent;
