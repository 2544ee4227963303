/**
 * Whether a player gets a bonus for the instant address check. `sharePercent` of all players do, selected by the last
 * two digits of their ID. The server pays by the same rule.
 */
export const isEligibleForBonus = (userId: string, sharePercent = 0): boolean => Number(userId) % 100 < sharePercent;
