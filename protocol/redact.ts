/** Session ids, table keys, one-time codes and card or identity numbers never reach a log or an event. */
const SECRETS: [RegExp, string][] = [
  [/(connect\.sid=)[^&\s"]+/g, '$1…'],
  [/(__g_key_[A-Za-z0-9-]+_)[A-Za-z0-9]+/g, '$1…'],
  [
    /("(?:connect\.sid|sid|sessionId|otp|password|cvv|cardNumber|accountNumber|aadhaar(?:Number)?|pan(?:Number)?|\w*token)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"|\d+)/gi,
    '$1"…"',
  ],
];

export const redact = (text: string): string =>
  SECRETS.reduce((clean, [secret, instead]) => clean.replace(secret, instead), text);

export const redacted = <T>(record: T): T =>
  record === undefined ? record : JSON.parse(redact(JSON.stringify(record)));
