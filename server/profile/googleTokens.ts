import { randomBytes } from 'node:crypto';

/** Stands in for the mail provider, which alone can say that an address belongs to somebody. */
export class GoogleTokens {
  private readonly mails = new Map<string, string>();

  issue(email: string): string {
    const token = randomBytes(16).toString('hex');
    this.mails.set(token, email);
    return token;
  }

  /** Each token counts once. */
  redeem(token: string): string | undefined {
    const email = this.mails.get(token);
    this.mails.delete(token);
    return email;
  }
}
