/** How the check of a document stands, as the servers number it. Nothing has been handed in while there is no number. */
export const VERIFICATION_STATUS = { DEFAULT: null, MANUAL_REVIEW: 2, VERIFIED: 4, REJECTED: 5 } as const;

/** The same in the reports. */
export const DOCUMENT_STATUS: Record<number, string> = { 2: 'MANUAL_REVIEW', 4: 'VERIFIED', 5: 'REJECTED' };
