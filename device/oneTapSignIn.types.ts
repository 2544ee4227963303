/** The error for any reason that has no name of its own. */
export const OTHER_ERROR = 'ERROR_TYPE_NULL';

/** The look of the other app's dialog, and the documents that it links to. */
interface OneTapConfig {
  btnColor: string;
  btnTextColor: string;
  termsOfServiceUrl: string;
  privacyPolicyUrl: string;
}

/**
 * Either a verified phone number, with further fields that let our server check it, or the name of an error, such as
 * "ERROR_TYPE_USER_DENIED".
 */
export interface OneTapResult {
  phoneNumber?: string;
  error?: string;
  [field: string]: unknown;
}

/** Sign-in without a code: another app on the phone has already verified the player's number, and passes it on. */
export interface OneTapSignIn {
  initialize(config: OneTapConfig): Promise<void>;
  /** Whether that app is installed and knows a number. */
  isUsable(): Promise<boolean>;
  /** Asks the player, in a dialog of that app, whether it may pass on the number. */
  authenticate(): Promise<OneTapResult>;
}
