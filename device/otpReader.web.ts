import type { OtpReader, OtpReceived } from './otpReader.types';
import { showIncomingSms } from './simulatedPhone';

const POLL_INTERVAL_MS = 1_000;
const listeners = new Set<(event: OtpReceived) => void>();
let stopReading = () => {};

function emit(message: string) {
  for (const listener of listeners) listener({ message });
}

/** Some browsers on phones can read the code from the SMS, after asking the user. */
async function readWithBrowser(signal: AbortSignal) {
  if (!('OTPCredential' in window)) return;
  const request = { otp: { transport: ['sms'] }, signal } as CredentialRequestOptions;
  const credential = (await navigator.credentials.get(request)) as { code?: string } | null;
  if (credential?.code) emit(credential.code);
}

/** Shows the messages that the local server only pretends to send. Other servers don't have this path. */
async function readLocalInbox(signal: AbortSignal) {
  while (!signal.aborted) {
    const response = await fetch('/sms/receive', { method: 'POST', signal });
    if (!response.ok) return;
    const { message } = (await response.json()) as { message: { text: string } | null };
    if (message) showIncomingSms(message.text, () => emit(message.text), signal);
    await new Promise((resolve) => setTimeout(resolve, POLL_INTERVAL_MS));
  }
}

export const otpReader: OtpReader = {
  getOtp: async () => {
    stopReading();
    const reading = new AbortController();
    stopReading = () => reading.abort();
    // Both sources are optional: without a message, the user types the code.
    readWithBrowser(reading.signal).catch(() => {});
    readLocalInbox(reading.signal).catch(() => {});
  },
  onOtpReceived: (listener) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0) stopReading();
    };
  },
};
