/** The documents that prove an address, by the servers' ids. */
export const DOCUMENT_TYPE = { 4: 'AADHAR', 5: 'VOTER' } as const;
export type AddressDocumentType = keyof typeof DOCUMENT_TYPE;
export type AddressDocument = (typeof DOCUMENT_TYPE)[AddressDocumentType];

export const ALLOWED_DOCUMENT_TYPE: readonly number[] = [4, 5] satisfies AddressDocumentType[];
export const isAddressDocument = (type?: number): type is AddressDocumentType =>
  type !== undefined && ALLOWED_DOCUMENT_TYPE.includes(type);

/** The tag that gets the flash icon, compared case-insensitively. */
export const DOC_TAGS = { FASTEST: 'FASTEST' } as const;

/**
 * How each document is presented; the servers add whether it is currently available. `titleKey` is a key of the
 * "addressVerification" texts, `icon` one of `CdnImages`.
 */
export const DOCUMENT_TEXT = {
  4: { titleKey: 'aadhaarTitle', subtitle: 'with OTP', icon: 'ic_mock_adhaar', withDigiLocker: true },
  5: { titleKey: 'voterTitle', subtitle: '', icon: 'ic_mock_voterid', withDigiLocker: false },
} as const satisfies Record<AddressDocumentType, object>;

/** The accepted file types, as the part of the media type after the "/". */
export const SUPPORTED_FILES: readonly string[] = ['jpg', 'jpeg', 'png', 'webp', 'doc', 'pdf'];
