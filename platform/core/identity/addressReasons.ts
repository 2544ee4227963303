/** Which fields to mark as wrong on the card that shows the document. */
export interface CardStatus {
  isNameIssue?: boolean;
  isIdIssue?: boolean;
  isStateIssue?: boolean;
  isDateIssue?: boolean;
}

interface AddressReason {
  heading: string;
  subHeading?: string;
  subHeadingColor?: string;
  /** Currently unused, like `isError`: the status screen sets both itself. */
  hasSupportText?: boolean;
  isError?: boolean;
  cardStatus?: CardStatus;
}

const NAME_MISMATCH = 'Your name doesn’t match with the KYC document provided by you.';
const MINOR = 'Voter id belongs to a minor';
const MINOR_HINT = 'Voter id belongs to a minor, please upload again with proper image';

/** By the servers' reason code. Deliberately, the marked field is not always the one in the text (477, 478, 523). */
export const ADDRESS_STATUS_DATA: Record<number, AddressReason> = {
  4520: {
    heading: 'Verification in progress...',
    subHeading: 'We are processing your request. It usually takes 24-48 hours for completion.',
    subHeadingColor: '#FFAD04',
    hasSupportText: true,
  },
  200: {
    heading: 'Great! Your Aadhar ID is verified.',
    subHeading: 'You can now continue to add cash and play cash games.',
    hasSupportText: false,
    isError: false,
  },
  115: { heading: 'This user is already linked to another account.', hasSupportText: true },
  475: {
    heading: 'Users less than 18 years of age are not allowed to play cash games.',
    hasSupportText: true,
    cardStatus: { isDateIssue: true },
  },
  476: {
    heading: 'Cash games are not allowed in your state as per government policy.',
    hasSupportText: true,
    cardStatus: { isStateIssue: true },
  },
  477: { heading: NAME_MISMATCH, hasSupportText: true, cardStatus: { isStateIssue: true } },
  454: {
    heading: "There's a mismatch between the state selected and the state in your ID.",
    hasSupportText: true,
    cardStatus: { isStateIssue: true },
  },
  478: { heading: NAME_MISMATCH, hasSupportText: true, cardStatus: { isStateIssue: true } },
  512: {
    heading: 'Number does not match with that on voter id',
    subHeading: 'Voter Id number does not match with the voter id provided, please try again with proper details',
    cardStatus: { isIdIssue: true },
  },
  513: {
    heading: 'Name on voter id does not match with that on pan',
    subHeading: 'Name on pan does not match with that on voter id, please try again with proper details',
    cardStatus: { isNameIssue: true },
  },
  514: {
    heading: 'Image of voter id is not clear',
    subHeading: 'Voter id is not visible, please upload again with proper image',
  },
  515: {
    heading: 'Image of voter id is not original',
    subHeading: 'Voter id is not original, please upload again with proper image',
  },
  516: {
    heading: 'Image of voter id is not valid',
    subHeading: 'Voter id is not valid, please try again with proper details',
  },
  517: {
    heading: 'Wrong voter document uploaded',
    subHeading: 'Wrong voter document provided, please upload again with proper details',
  },
  518: {
    heading: 'Voter Document is password protected',
    subHeading: 'Document is password protected, please upload a document without any password',
  },
  519: {
    heading: 'File format is invalid for voter id',
    subHeading: 'Invalid file format. Please upload a PNG/JPG/PDF file',
  },
  520: {
    heading: 'Name is not visible on voter id',
    subHeading: 'Voter id name not visible, please upload again with proper image',
  },
  521: {
    heading: 'Number is not visible on voter id',
    subHeading: 'Voter id number not visible, please upload again with proper image',
  },
  522: { heading: MINOR, subHeading: MINOR_HINT },
  523: { heading: MINOR, subHeading: MINOR_HINT, cardStatus: { isNameIssue: true } },
  524: {
    heading: 'Your name doesn’t match with the document provided by you.',
    hasSupportText: true,
    cardStatus: { isNameIssue: true },
  },
  452: {
    heading: 'Voter Id from banned state',
    subHeading: 'You are not allowed to play with state mentioned in the voter ID.',
    cardStatus: { isStateIssue: true },
  },
};
