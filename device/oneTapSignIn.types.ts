interface OneTapConfig {
  btnColor: string;
  btnTextColor: string;
  termsOfServiceUrl: string;
  privacyPolicyUrl: string;
}

/** A phone number that the service has verified, with the data for the server's check; or the name of an error. */
export interface OneTapResult {
  phoneNumber?: string;
  error?: string;
  [field: string]: unknown;
}

export interface OneTapSignIn {
  initialize(config: OneTapConfig): Promise<void>;
  isUsable(): Promise<boolean>;
  authenticate(): Promise<OneTapResult>;
}
