export interface PhoneNumberHint {
  /** "+91" and ten digits, as the user picked it. Fails when nothing is picked or the phone knows no number. */
  getPhoneNo(): Promise<string>;
}
