/** Number and name of the outcome; 0 alone is a success. */
const OUTCOMES = { redeemed: 0, unknown: 1, used: 2, expired: 3 };

const MESSAGES = {
  unknown: 'We do not know this code. Please check it.',
  used: 'You have already used this code.',
  expired: 'This code has expired.',
};

export type Outcome = keyof typeof OUTCOMES;

const CODES: Record<string, { rupees: number; isExpired?: boolean }> = {
  ZAVE50: { rupees: 50 },
  FESTIVE20: { rupees: 20 },
  MONSOON10: { rupees: 10, isExpired: true },
};

/** Each code counts once for each user. */
export class BonusCodes {
  private readonly used = new Set<string>();

  redeem(userId: number, typed: string): { statusId: number; rupees: number; message: string } {
    const name = typed.trim().toUpperCase();
    const code = Object.hasOwn(CODES, name) ? CODES[name] : undefined;
    const key = `${userId} ${name}`;
    const refusal = !code ? 'unknown' : code.isExpired ? 'expired' : this.used.has(key) ? 'used' : undefined;
    if (!code || refusal)
      return { statusId: OUTCOMES[refusal ?? 'unknown'], rupees: 0, message: MESSAGES[refusal ?? 'unknown'] };
    this.used.add(key);
    return { statusId: OUTCOMES.redeemed, rupees: code.rupees, message: '' };
  }
}
