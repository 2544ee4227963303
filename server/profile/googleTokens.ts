import { randomBytes } from 'node:crypto';

/**
 * Stands in for the email provider's tokens. After a sign-in the app sends one to this server, as proof that the player
 * owns the address.
 */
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
