import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

const VALID_MS = 5 * 60_000;

interface SignedProfile {
  phoneNumber: string;
  payload: string;
  signature: string;
}

/** Stands in for the one-tap service: an app on the phone that confirms its number without an SMS. */
export class OneTapProfiles {
  private readonly key = randomBytes(32);
  private readonly used = new Set<string>();

  constructor(private readonly clock: { now(): number }) {}

  /** What the service does when the player agrees to sign in. */
  sign(mobile: string): SignedProfile {
    const profile = JSON.stringify({ mobile, at: this.clock.now(), nonce: randomBytes(12).toString('hex') });
    const payload = Buffer.from(profile).toString('base64url');
    return { phoneNumber: `+91${mobile}`, payload, signature: this.signatureOf(payload).toString('base64url') };
  }

  /** Returns the mobile number in a valid profile, or undefined. */
  confirm({ payload, signature }: Partial<Record<keyof SignedProfile, unknown>>): string | undefined {
    if (typeof payload !== 'string' || typeof signature !== 'string') return undefined;
    const received = Buffer.from(signature, 'base64url');
    const expected = this.signatureOf(payload);
    if (received.length !== expected.length || !timingSafeEqual(received, expected) || this.used.has(payload))
      return undefined;
    const { mobile, at } = JSON.parse(Buffer.from(payload, 'base64url').toString());
    if (this.clock.now() - at > VALID_MS) return undefined;
    this.used.add(payload);
    return mobile;
  }

  private signatureOf = (payload: string) => createHmac('sha256', this.key).update(payload).digest();
}
