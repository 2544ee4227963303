import { randomBytes } from 'node:crypto';

/** Stands in for the email provider, which alone can confirm who owns an address. */
export class GoogleTokens {
  private readonly mails = new Map<string, string>();

  issue(email: string): string {
    const token = randomBytes(16).toString('hex');
    this.mails.set(token, email);
    return token;
  }

  /** Returns the address for a token. Each token works once. */
  redeem(token: string): string | undefined {
    const email = this.mails.get(token);
    this.mails.delete(token);
    return email;
  }
}
