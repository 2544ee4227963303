import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

const VALID_MS = 5 * 60_000;

interface SignedProfile {
  phoneNumber: string;
  payload: string;
  signature: string;
}

/** Plays the one-tap service: only what it has signed, once and lately, tells whose number it is. */
export class OneTapProfiles {
  private readonly key = randomBytes(32);
  private readonly used = new Set<string>();

  constructor(private readonly clock: { now(): number }) {}

  sign(mobile: string): SignedProfile {
    const facts = JSON.stringify({ mobile, at: this.clock.now(), nonce: randomBytes(12).toString('hex') });
    const payload = Buffer.from(facts).toString('base64url');
    return { phoneNumber: `+91${mobile}`, payload, signature: this.signatureOf(payload).toString('base64url') };
  }

  /** The ten digits that the service vouches for; undefined for anything that it has not signed. */
  confirm({ payload, signature }: Partial<Record<keyof SignedProfile, unknown>>): string | undefined {
    if (typeof payload !== 'string' || typeof signature !== 'string') return undefined;
    const given = Buffer.from(signature, 'base64url');
    const right = this.signatureOf(payload);
    if (given.length !== right.length || !timingSafeEqual(given, right) || this.used.has(payload)) return undefined;
    const { mobile, at } = JSON.parse(Buffer.from(payload, 'base64url').toString());
    if (this.clock.now() - at > VALID_MS) return undefined;
    this.used.add(payload);
    return mobile;
  }

  private signatureOf = (payload: string) => createHmac('sha256', this.key).update(payload).digest();
}
