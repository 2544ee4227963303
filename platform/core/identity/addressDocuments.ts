/** The documents that prove a player's address, by the servers' ids. */
export const DOCUMENT_TYPE = { 4: 'AADHAR', 5: 'VOTER' } as const;
export type AddressDocumentType = keyof typeof DOCUMENT_TYPE;
export type AddressDocument = (typeof DOCUMENT_TYPE)[AddressDocumentType];

export const ALLOWED_DOCUMENT_TYPE: readonly number[] = [4, 5] satisfies AddressDocumentType[];
export const isAddressDocument = (type?: number): type is AddressDocumentType =>
  type !== undefined && ALLOWED_DOCUMENT_TYPE.includes(type);

/** Tags that the servers give to documents. The fastest document gets a flash icon. Compare case-insensitively. */
export const DOC_TAGS = { FASTEST: 'FASTEST' } as const;

/**
 * How the app presents each document; the servers decide which ones are available. `titleKey` is a key of the
 * "addressVerification" texts, `icon` one of `CdnImages`. DigiLocker is the government's app for digital documents.
 */
export const DOCUMENT_TEXT = {
  4: { titleKey: 'aadhaarTitle', subtitle: 'with OTP', icon: 'ic_mock_adhaar', withDigiLocker: true },
  5: { titleKey: 'voterTitle', subtitle: '', icon: 'ic_mock_voterid', withDigiLocker: false },
} as const satisfies Record<AddressDocumentType, object>;

/** The part of the media type after the "/". "doc" only matches Word files whose type was guessed from their name. */
export const SUPPORTED_FILES: readonly string[] = ['jpg', 'jpeg', 'png', 'webp', 'doc', 'pdf'];
