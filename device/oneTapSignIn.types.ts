interface OneTapConfig {
  btnColor: string;
  btnTextColor: string;
  termsOfServiceUrl: string;
  privacyPolicyUrl: string;
}

/** A number that the service vouches for, with whatever the server needs to check it; or the name of an error. */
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
