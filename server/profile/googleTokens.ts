import { randomBytes } from 'node:crypto';

/** Stands in for the email provider's tokens, with which the app proves that the player owns an address. */
export class GoogleTokens {
  private readonly emails = new Map<string, string>();

  issue(email: string): string {
    const token = randomBytes(16).toString('hex');
    this.emails.set(token, email);
    return token;
  }

  /** Returns the address for a token. Each token works once. */
  redeem(token: string): string | undefined {
    const email = this.emails.get(token);
    this.emails.delete(token);
    return email;
  }
}
