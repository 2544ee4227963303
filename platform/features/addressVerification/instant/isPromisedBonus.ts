/** Of a hundred users so many, by the end of their number. The server pays by the same rule. */
export const isPromisedBonus = (userId: string, sharePercent = 0): boolean => Number(userId) % 100 < sharePercent;
