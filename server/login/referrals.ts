import { randomInt } from 'node:crypto';

/** A code of the house that always works, so that an invitation can be tried with a single account. */
export const HOUSE_CODE = 'WELCOME';

const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const randomCode = () => Array.from({ length: 8 }, () => LETTERS[randomInt(LETTERS.length)]).join('');

export type CodeVerdict = 'valid' | 'unknown' | 'own';

/** Who invites with which code, and who came by which. */
export class Referrals {
  private readonly codes = new Map<number, string>();
  private readonly attached = new Map<number, string>();

  codeOf(userId: number): string {
    const code = this.codes.get(userId) ?? randomCode();
    this.codes.set(userId, code);
    return code;
  }

  check(code: string, userId?: number): CodeVerdict {
    if (userId !== undefined && this.codes.get(userId) === code) return 'own';
    return code === HOUSE_CODE || [...this.codes.values()].includes(code) ? 'valid' : 'unknown';
  }

  /** False when the code does not count or the account already came by one. */
  attach(userId: number, code: string): boolean {
    if (this.attached.has(userId) || this.check(code, userId) !== 'valid') return false;
    this.attached.set(userId, code);
    return true;
  }

  /** Who came by this user's code. */
  broughtBy = (userId: number): number[] =>
    [...this.attached].filter(([, code]) => code === this.codeOf(userId)).map(([newcomer]) => newcomer);

  invitedBy = (userId: number): string | undefined => this.attached.get(userId);
}
