export const OTHER_ERROR = 'ERROR_TYPE_NULL';

interface OneTapConfig {
  btnColor: string;
  btnTextColor: string;
  termsOfServiceUrl: string;
  privacyPolicyUrl: string;
}

/** Either a verified phone number, with further fields for our server's check, or the name of an error. */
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
