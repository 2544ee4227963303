export interface PhoneNumberHint {
  /** Returns "+91" and ten digits, as the user picked it. Fails if nothing is picked or the phone knows no number. */
  getPhoneNo(): Promise<string>;
}
