import { type Account, KYC } from '../accounts/accounts';
import type { BalanceType } from '../ledger/ledger';

/** The app's numbers for the results. Only 0 is a success, and 9 asks for an identity check. */
const OUTCOMES = { redeemed: 0, unknown: 1, used: 2, expired: 3, unverified: 9 };

const MESSAGES = {
  unknown: 'We do not know this code. Please check it.',
  used: 'You have already used this code.',
  expired: 'This code has expired.',
  unverified: 'Please verify your KYC first.',
};

/** The app's numbers for the kinds of reward. */
const REWARD_TYPES = { both: 0, instantCash: 1, bonus: 2 };

interface Code {
  /** Amounts in rupees. */
  instantCash?: number;
  bonus?: number;
  isExpired?: boolean;
  needsKyc?: boolean;
}

const CODES: Record<string, Code> = {
  ZAVE50: { bonus: 50 },
  FESTIVE20: { bonus: 20 },
  CASH25: { instantCash: 25 },
  DOUBLE40: { instantCash: 20, bonus: 20 },
  MONSOON10: { bonus: 10, isExpired: true },
  VERIFIED100: { bonus: 100, needsKyc: true },
};

interface Result {
  statusId: number;
  message: string;
  rewardType?: number;
  credits: [balanceType: BalanceType, rupees: number][];
}

/** The bonus codes that players type to get money. Each player can redeem each code once. */
export class BonusCodes {
  private readonly used = new Set<string>();

  /** Returns the result for the player, and the amounts that the caller must credit. */
  redeem({ userId, kycStatusCode }: Account, typed: string): Result {
    const name = typed.trim().toUpperCase();
    const code = Object.hasOwn(CODES, name) ? CODES[name] : undefined;
    const key = `${userId} ${name}`;
    const refuse = (why: keyof typeof MESSAGES) => ({ statusId: OUTCOMES[why], message: MESSAGES[why], credits: [] });
    if (!code) return refuse('unknown');
    if (code.isExpired) return refuse('expired');
    const { instantCash = 0, bonus = 0 } = code;
    if (this.used.has(key)) {
      // The first response may have been lost, so this one says what the player got.
      const message = `${MESSAGES.used} It brought you ₹${instantCash + bonus}.`;
      return { ...refuse('used'), message };
    }
    if (code.needsKyc && kycStatusCode !== KYC.verified) return refuse('unverified');
    this.used.add(key);
    const rewardType = instantCash && bonus ? 'both' : instantCash ? 'instantCash' : 'bonus';
    const credits: Result['credits'] = [
      ['instantCash', instantCash],
      ['bonus', bonus],
    ];
    return {
      statusId: OUTCOMES.redeemed,
      message: '',
      rewardType: REWARD_TYPES[rewardType],
      credits: credits.filter(([, rupees]) => rupees > 0),
    };
  }
}
