/** The documents that prove an address, by the servers' numbers. */
export const DOCUMENT_TYPE = { 4: 'AADHAR', 5: 'VOTER' } as const;
export type AddressDocumentType = keyof typeof DOCUMENT_TYPE;
export type AddressDocument = (typeof DOCUMENT_TYPE)[AddressDocumentType];

export const ALLOWED_DOCUMENT_TYPE: readonly number[] = [4, 5] satisfies AddressDocumentType[];
export const isAddressDocument = (type?: number): type is AddressDocumentType =>
  type !== undefined && ALLOWED_DOCUMENT_TYPE.includes(type);

/** The tag that earns the flash icon, in any letter case. */
export const DOC_TAGS = { FASTEST: 'FASTEST' } as const;

/**
 * What a player sees of each; the servers add whether it can be used now. `titleKey` names a text of
 * "addressVerification", `icon` a picture of `CdnImages`.
 */
export const DOCUMENT_TEXT = {
  4: { titleKey: 'aadhaarTitle', subtitle: 'with OTP', icon: 'ic_mock_adhaar', withDigiLocker: true },
  5: { titleKey: 'voterTitle', subtitle: '', icon: 'ic_mock_voterid', withDigiLocker: false },
} as const satisfies Record<AddressDocumentType, object>;

/** Kinds of files that a document may come in, as the part of a media type after its "/". */
export const SUPPORTED_FILES: readonly string[] = ['jpg', 'jpeg', 'png', 'webp', 'doc', 'pdf'];
