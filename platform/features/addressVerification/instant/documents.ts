import type { CdnImages } from '@/platform/ui/CdnImages';

/** The documents of the instant address check, which needs their numbers but no pictures. The IDs are the server's. */
export const DOCUMENT_TYPE = { AADHAR: 4, VOTER_ID: 5, DRIVING_LICENSE: 6 } as const;
export type InstantDocument = (typeof DOCUMENT_TYPE)[keyof typeof DOCUMENT_TYPE];

interface DocumentData {
  header: string;
  inputTitle: string;
  placeHolderText: string;
  imageSource: keyof typeof CdnImages;
  /** The consent text. */
  tnc: string;
  /** Whether a link to the full consent text follows. */
  isLearnMore?: boolean;
  numericKeyboard?: boolean;
  /** 9 stands for a digit; the characters in between are inserted automatically. */
  mask?: string;
  /** Whether the date of birth is required as well. */
  hasSubInput?: boolean;
}

const OWN_DETAILS = 'I hereby undertake that the details entered by me are correct and belong to me.';

export const DOCUMENT_DATA: Record<InstantDocument, DocumentData> = {
  4: {
    header: 'Aadhaar Card',
    inputTitle: 'Aadhaar Card Number',
    placeHolderText: 'eg. 1234 5678 9000',
    imageSource: 'ic_mock_adhaar',
    tnc: 'I hereby voluntarily submit at my own discretion, my Aadhar number, as issued by UIDAI... ',
    isLearnMore: true,
    numericKeyboard: true,
    mask: '9999 9999 9999',
  },
  5: {
    header: 'Voter ID',
    inputTitle: 'Voter ID Number',
    placeHolderText: 'eg. ABC1234567',
    imageSource: 'ic_mock_voterid',
    tnc: OWN_DETAILS,
  },
  6: {
    header: 'Driving License',
    inputTitle: 'Driving License Number',
    placeHolderText: 'eg. DL0019956789012',
    imageSource: 'ic_mock_dl',
    tnc: OWN_DETAILS,
    hasSubInput: true,
  },
};
/** Whether the app knows this document. The server may offer others. */
export const isInstantDocument = (type?: number): type is InstantDocument =>
  type !== undefined && type in DOCUMENT_DATA;

export const DOB_MASK = '99/99/9999';
