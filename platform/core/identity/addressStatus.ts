/** The servers' codes for the state of an identity document's check. Null if no document has been submitted. */
export const VERIFICATION_STATUS = { DEFAULT: null, MANUAL_REVIEW: 2, VERIFIED: 4, REJECTED: 5 } as const;

/** The same states, as named in analytics. */
export const DOCUMENT_STATUS: Record<number, string> = { 2: 'MANUAL_REVIEW', 4: 'VERIFIED', 5: 'REJECTED' };
